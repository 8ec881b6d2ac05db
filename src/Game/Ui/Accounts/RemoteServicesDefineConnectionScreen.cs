/*
 * Lets the player choose one of several connections from a dropdown and hands the choice back as
 * the screen's result. SetData has to run before OnShow, which fills the dropdown and then selects
 * the proposed connection. Between OnFocus and OnBlur a dropdown change replaces the stored
 * choice, and the continue button pops the screen and completes the result with it.
 */
using System.Reactive.Disposables;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <param name="CurrentConnection">The proposed choice.</param>
/// <param name="AvailableConnections">All choices.</param>
public sealed record RemoteServicesDefineConnectionScreenData(
    IRemoteServicesConnection CurrentConnection, IReadOnlyList<IRemoteServicesConnection> AvailableConnections);

public sealed class RemoteServicesDefineConnectionScreen
    : AsyncResultScreenAbstract<IRemoteServicesConnection>, IRemoteServicesDefineConnectionScreen
{
    public Dropdown connectionsDropdown = null!;
    public Label currentConnectionText = null!;
    public Button buttonContinue = null!;

    private RemoteServicesDefineConnectionScreenData data = null!;
    private IRemoteServicesConnection currentConnection = null!;
    private IDisposable? subscriptions;

    public Task<IRemoteServicesConnection> AwaitResult => Result;

    public void SetData(RemoteServicesDefineConnectionScreenData newData) => data = newData;

    public override void OnShow()
    {
        base.OnShow();
        SetConnection(data.AvailableConnections.Select(connection => connection.Id));
        SetCurrentConnection(data.CurrentConnection);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        subscriptions = new CompositeDisposable(
            connectionsDropdown.Changed.Subscribe(DropdownValueChangedHandler),
            buttonContinue.OnClick.Subscribe(_ => ButtonSuccessHandler()));
    }

    public override void OnBlur()
    {
        base.OnBlur();
        subscriptions?.Dispose();
    }

    public override bool BackHandler() => false;

    private void SetConnection(IEnumerable<string> ids) => connectionsDropdown.Options = [.. ids];

    private void SetCurrentConnection(IRemoteServicesConnection connection)
    {
        currentConnection = connection;
        currentConnectionText.Text = connection.Id;
        // The index is found by Id among the options, so OnShow must fill these first. Setting it
        // without notification keeps this update from coming back through
        // DropdownValueChangedHandler.
        connectionsDropdown.SetWithoutNotify(connectionsDropdown.Options.ToList().IndexOf(connection.Id));
    }

    private void ButtonSuccessHandler()
    {
        // The pop comes before the result, so code that awaits the result continues when this
        // screen has already been told to go.
        Navigation.Pop();
        SetResult(currentConnection);
    }

    /// <summary>
    /// The options are built from AvailableConnections in the same order, so the dropdown's index
    /// also addresses this list.
    /// </summary>
    private void DropdownValueChangedHandler(int index) => SetCurrentConnection(data.AvailableConnections[index]);
}

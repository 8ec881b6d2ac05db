using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <param name="CurrentConnection">The proposed choice.</param>
/// <param name="AvailableConnections">All choices.</param>
public sealed record RemoteServicesDefineConnectionScreenData(
    RemoteServicesConnection CurrentConnection, IReadOnlyList<RemoteServicesConnection> AvailableConnections);

public sealed class RemoteServicesDefineConnectionScreen
    : AsyncResultScreenAbstract<RemoteServicesConnection>, IRemoteServicesDefineConnectionScreen
{
    public Dropdown connectionsDropdown = null!;
    public Label currentConnectionText = null!;
    public Button continueButton = null!;

    private IReadOnlyList<RemoteServicesConnection> connections = [];

    public Task<RemoteServicesConnection> AwaitResult => Result;

    private RemoteServicesConnection CurrentConnection => connections[connectionsDropdown.Value];

    public void SetData(RemoteServicesDefineConnectionScreenData data)
    {
        connections = data.AvailableConnections;
        connectionsDropdown.Options = [.. connections.Select(connection => connection.Id)];
        connectionsDropdown.Value = connections.ToList().IndexOf(data.CurrentConnection);
        ShowConnection();
    }

    public override bool BackHandler() => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        connectionsDropdown.Changed.Subscribe(_ => ShowConnection()).UntilDisabled(this);
        continueButton.OnClick.Subscribe(_ => ButtonSuccessHandler()).UntilDisabled(this);
    }

    private void ButtonSuccessHandler()
    {
        Navigation.Pop();
        SetResult(CurrentConnection);
    }

    private void ShowConnection() => currentConnectionText.Text = $"{CurrentConnection.ConnectionParams}";
}

using System.Reactive;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesDefineAuthScreenController(IRemoteServices remoteServices)
    : AsyncResultScreenControllerAbstract<RemoteServicesDefineAuthScreen, Unit>, IRemoteServicesDefineAuthScreen
{
    private IDisposable? clicks;

    public Task AwaitResult => Result;

    public override void OnShow()
    {
        base.OnShow();
        Screen.device.Show(remoteServices.AuthProviderDevice!, remoteServices.Client!);
        Screen.platform.Show(remoteServices.AuthProviderPlatform!, remoteServices.Client!);
        Screen.device.AccountDeleted += ResetProviders;
        Screen.platform.AccountDeleted += ResetProviders;
        clicks = Screen.continueButton.OnClick.Subscribe(_ => ButtonContinueHandler());
    }

    public override void OnHide()
    {
        Screen.device.AccountDeleted -= ResetProviders;
        Screen.platform.AccountDeleted -= ResetProviders;
        clicks?.Dispose();
    }

    public override bool BackHandler() => false;

    // The game's own log-in starts without a session.
    private void ButtonContinueHandler()
    {
        ResetProviders();
        Navigation.Pop();
        SetResult(Unit.Default);
    }

    // Both can be logged in to the same account.
    private void ResetProviders()
    {
        Screen.device.ResetState();
        Screen.platform.ResetState();
    }
}

using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <summary>Lets a developer try each way of logging in before the game does.</summary>
public sealed class RemoteServicesDefineAuthScreenController(IRemoteServices remoteServices)
    : ScreenControllerAbstract<RemoteServicesDefineAuthScreen>
{
    public override void OnShow()
    {
        Screen.device.Show(remoteServices.AuthProviderDevice!, remoteServices.Client!);
        Screen.platform.Show(remoteServices.AuthProviderPlatform!, remoteServices.Client!);
        Screen.device.AccountDeleted += ResetProviders;
        Screen.platform.AccountDeleted += ResetProviders;
    }

    // The game's own log-in starts without a session.
    public override void OnHide()
    {
        Screen.device.AccountDeleted -= ResetProviders;
        Screen.platform.AccountDeleted -= ResetProviders;
        ResetProviders();
    }

    // Both can be logged in to the same account.
    private void ResetProviders()
    {
        Screen.device.ResetState();
        Screen.platform.ResetState();
    }
}

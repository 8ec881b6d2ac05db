using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

/// <summary>Lets a developer try each way of logging in before the game does.</summary>
public sealed class RemoteServicesDefineAuthScreen : AnswerScreen, IScreenData<IRemoteServices>
{
    public AuthProviderRow device = null!, platform = null!;

    public void SetData(IRemoteServices remoteServices)
    {
        device.Show(remoteServices.AuthProviderDevice!, remoteServices.Client!);
        platform.Show(remoteServices.AuthProviderPlatform!, remoteServices.Client!);
    }

    public override bool BackHandler() => false;

    // The game's own log-in starts without a session.
    public override void OnHide()
    {
        device.ResetProvider();
        platform.ResetProvider();
        base.OnHide();
    }
}

using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesDefineAuthScreen : ScreenAbstract
{
    public AuthProviderRow device = null!, platform = null!;
    public Button continueButton = null!;

    protected override void OnUpdate() => continueButton.IsInteractable = !device.IsBusy && !platform.IsBusy;
}

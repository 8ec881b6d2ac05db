namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesDefineAuthScreen : AnswerScreen
{
    public AuthProviderRow device = null!, platform = null!;

    public override bool BackHandler() => false;

    protected override void OnUpdate() => yesButton.IsInteractable = !device.IsBusy && !platform.IsBusy;
}

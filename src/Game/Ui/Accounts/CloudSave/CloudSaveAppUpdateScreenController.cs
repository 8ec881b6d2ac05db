using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>
/// Leads to the store page and has no other way out, unless there is none. Developers can delete the account, because they also go
/// back to older versions.
/// </summary>
public sealed class CloudSaveAppUpdateScreenController(IRemoteServices remoteServices, ProgressEraser eraser)
    : ConfirmationScreenControllerAbstract<CloudSaveAppUpdateScreen>, ICloudSaveAppUpdateScreen
{
    private static string AppUrl => GameSettings.Current.StoreUrl;
    private static bool HasStorePage => AppUrl.Length > 0;

    public override void OnShow()
    {
        base.OnShow();
        Screen.Setup(HasStorePage, GameSettings.Current.IsDebugUser);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        Screen.DeleteAccountButtonClick += OnDeleteAccountButtonClick;
    }

    public override void OnBlur()
    {
        base.OnBlur();
        Screen.DeleteAccountButtonClick -= OnDeleteAccountButtonClick;
    }

    public override bool BackHandler() => !HasStorePage && base.BackHandler();

    protected override void ResultSelectedHandler(bool result)
    {
        if (HasStorePage) Host.Current.DeviceInfo.Open(AppUrl);
        else base.ResultSelectedHandler(result);
    }

    private void OnDeleteAccountButtonClick() => DeleteAccount().Forget();

    // If the server refuses, nothing is deleted on this computer either.
    private async Task DeleteAccount()
    {
        await remoteServices.Client!.DeleteAccountAsync(await remoteServices.GetSession());
        eraser.EraseAndQuit();
    }
}

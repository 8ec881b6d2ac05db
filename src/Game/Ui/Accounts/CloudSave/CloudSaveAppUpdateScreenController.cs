using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Opens the store page. Developers can delete the account, because they also go back to older versions.</summary>
public sealed class CloudSaveAppUpdateScreenController(IRemoteServices remoteServices, ProgressEraser eraser)
    : ConfirmationScreenControllerAbstract<CloudSaveAppUpdateScreen>, ICloudSaveAppUpdateScreen
{
    private static string AppUrl => GameSettings.Current.StoreUrl;

    public override void OnShow()
    {
        base.OnShow();
        Screen.Setup(hasStorePage: AppUrl.Length > 0, GameSettings.Current.IsDebugUser);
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

    protected override void ResultSelectedHandler(bool result)
    {
        base.ResultSelectedHandler(result);
        if (result && AppUrl.Length > 0) Host.Current.DeviceInfo.Open(AppUrl);
    }

    private void OnDeleteAccountButtonClick() => DeleteAccount().Forget();

    // If the server refuses, nothing is deleted on this computer either.
    private async Task DeleteAccount()
    {
        await remoteServices.Client!.DeleteAccountAsync(await remoteServices.GetSession());
        eraser.EraseAndQuit();
    }
}

/*
 * Handles the buttons of the update message. Handlers are attached in OnFocus and detached in
 * OnBlur, so a change to one needs its counterpart in the other. The main button opens the store
 * page if there is one and goes back otherwise. The localized controller also prepares the screen
 * when it is shown and can delete the account, first on the server and then on this computer.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Leads to the store page and has no other way out, unless there is none.</summary>
public class CloudSaveAppUpdateScreenController<T> : ScreenControllerAbstract<T>, ICloudSaveAppUpdateScreen
    where T : CloudSaveAppUpdateScreen
{
    protected static string AppUrl => GameSettings.Current.StoreUrl;
    /// <summary>
    /// An empty address means that there is no store page. The main button, Back and the texts of
    /// the localized screen follow this one check.
    /// </summary>
    protected static bool HasStorePage => AppUrl.Length > 0;

    protected CloudSaveAppUpdateScreenData? Data { get; private set; }

    public virtual void SetData(CloudSaveAppUpdateScreenData data) => Data = data;

    public override void OnFocus() => Screen.SuccessButtonClick += OnSuccessButtonClick;
    public override void OnBlur() => Screen.SuccessButtonClick -= OnSuccessButtonClick;
    /// <summary>
    /// With a store page the answer is false and the base class is not asked, so Back does not
    /// close the screen.
    /// </summary>
    public override bool BackHandler() => !HasStorePage && base.BackHandler();

    protected virtual void OnSuccessButtonClick()
    {
        // Opening the page does not navigate, so the message is still there when the player
        // returns to the game.
        if (HasStorePage) Host.Current.DeviceInfo.Open(AppUrl);
        else Navigation.Back();
    }
}

/// <summary>Developers can delete the account, because they also go back to older versions.</summary>
public sealed class CloudSaveAppUpdateScreenLocalizedController(
    ICloudSaveService cloudSaveService, IRemoteServicesProvider remoteServicesProvider, IRemoteServices remoteServices,
    ProgressEraser eraser) : CloudSaveAppUpdateScreenController<CloudSaveAppUpdateScreenLocalized>
{
    public override void OnShow()
    {
        base.OnShow();
        Screen.Setup(HasStorePage, remoteServicesProvider.IsDebugUser());
    }

    public override void OnFocus()
    {
        base.OnFocus();
        // The removal in OnBlur works because delegates for the same method on the same object are
        // equal.
        Screen.CloseButtonClick += Navigation.Back;
        Screen.DeleteAccountButtonClick += OnDeleteAccountButtonClick;
    }

    public override void OnBlur()
    {
        base.OnBlur();
        Screen.CloseButtonClick -= Navigation.Back;
        Screen.DeleteAccountButtonClick -= OnDeleteAccountButtonClick;
    }

    private void OnDeleteAccountButtonClick() => DeleteAndQuit().Forget();

    private async Task DeleteAndQuit()
    {
        // If the server refuses, nothing is deleted on this computer either.
        if (!await DeleteAccount()) return;
        // The cloud save service is disposed before the progress is erased, so that it is not
        // still at work on data that is being removed.
        cloudSaveService.Dispose();
        eraser.EraseAndQuit();
    }

    private async Task<bool> DeleteAccount()
    {
        try
        {
            // The session is fetched inside the try block, so a failure to get one also counts as
            // a refusal and keeps the local progress.
            await remoteServices.Client!.DeleteAccountAsync(await remoteServices.GetRequiredSession());
            return true;
        }
        catch (Exception error)
        {
            DevLog.LogException(error);
            return false;
        }
    }
}

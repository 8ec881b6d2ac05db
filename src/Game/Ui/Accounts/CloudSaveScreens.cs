/*
 * Runs the dialogs about cloud saves as a series of questions. ChooseProgress asks for a save,
 * asks for a confirmation and applies the choice under an overlay, and starts over until a choice
 * is final. TryApply turns an exception of the caller's delegate into false, which keeps that loop
 * going. ShowAppUpdate asks once and may open the store.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed class CloudSaveScreens(INavigation navigation, IRemoteServices remoteServices, ProgressEraser eraser)
    : ICloudSaveScreens
{
    /// <summary>
    /// Returns true if the cloud save was applied. False means that the local save was picked, even
    /// if applying it failed.
    /// </summary>
    public async Task<bool> ChooseProgress(SavedProgress local, SavedProgress cloud, Func<bool, Task> apply)
    {
        while (true)
        {
            var isCloud = await navigation.Ask<CloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(new(local, cloud));
            // The picked save goes first and the other one second.
            var question = isCloud
                ? new CloudSaveUserChoiceConfirmScreenData(cloud, local, isCloud)
                : new CloudSaveUserChoiceConfirmScreenData(local, cloud, isCloud);
            // Declining leads back to the choice between the same two saves.
            if (!await navigation.Ask<CloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(question)) continue;
            if (await navigation.WithOverlay(() => TryApply(isCloud, apply))) return isCloud;
            await navigation.Ask<CloudSaveUserChoiceErrorScreen>();
            // The player can go on without the server, and the next sync asks again.
            if (!isCloud) return false;
        }
    }

    public async Task ShowAppUpdate()
    {
        var hasStorePage = GameSettings.Current.StoreUrl.Length > 0;
        // Null for players who are not debug users, which hides the delete button on the screen.
        Action? deleteAccount = GameSettings.Current.IsDebugUser ? () => DeleteAccount().Forget() : null;
        var isAccepted = await navigation.Ask<CloudSaveAppUpdateScreen, CloudSaveAppUpdateScreenData>(
            new(hasStorePage, deleteAccount));
        // Without a store page the button only says to continue, so accepting opens nothing.
        if (isAccepted && hasStorePage) TarnWrapper.RateUsManager.OpenAndroidMarket();
    }

    // If the server refuses, nothing is deleted on this computer either.
    private async Task DeleteAccount()
    {
        await remoteServices.Client!.DeleteAccountAsync(await remoteServices.GetSession());
        eraser.EraseAndQuit();
    }

    private static async Task<bool> TryApply(bool isCloud, Func<bool, Task> apply)
    {
        try
        {
            await apply(isCloud);
            return true;
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, "Error while activating sync");
            return false;
        }
    }
}

using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

public sealed class CloudSaveScreens(INavigation navigation) : ICloudSaveScreens
{
    public async Task<bool> ChooseProgress(SavedProgress local, SavedProgress cloud, Func<bool, Task> apply)
    {
        while (true)
        {
            var isCloud = await navigation.Ask<CloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(new(local, cloud));
            var question = isCloud
                ? new CloudSaveUserChoiceConfirmScreenData(cloud, local, isCloud)
                : new CloudSaveUserChoiceConfirmScreenData(local, cloud, isCloud);
            if (!await navigation.Ask<CloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(question)) continue;
            if (await navigation.WithOverlay(() => TryApply(isCloud, apply))) return isCloud;
            await navigation.Ask(new AccountMessage(
                CLOUD_SAVE_SELECT_ERROR_HEADER, CLOUD_SAVE_SELECT_ERROR_TEXT, StateRole.ResultLose, BUTTON_CONTINUE));
            // The player can go on without the server, and the next sync asks again.
            if (!isCloud) return false;
        }
    }

    public async Task ShowAppUpdate()
    {
        var hasStorePage = GameSettings.Current.StoreUrl.Length > 0;
        var isAccepted = await navigation.Ask(new AccountMessage(APP_UPDATE_HEADER_UPDATE, APP_UPDATE_HEADER_TEXT_BOT,
            StateRole.Idle, hasStorePage ? APP_UPDATE_HEADER_BUTTON_UPDATE : BUTTON_CONTINUE));
        if (isAccepted && hasStorePage) TarnWrapper.RateUsManager.OpenAndroidMarket();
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
            DevLog.LogException(error);
            return false;
        }
    }
}

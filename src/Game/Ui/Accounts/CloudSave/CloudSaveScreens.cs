using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Parameters;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveScreens(INavigation navigation) : ICloudSaveScreens
{
    public async Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data)
    {
        var screen = await navigation.PushSafe<ICloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(
            data, releaseOnHide: true);
        return await screen.Result;
    }

    public async Task ShowAppUpdate(CloudSaveAppUpdateScreenData data)
    {
        await navigation.PushSafe<ICloudSaveAppUpdateScreen, CloudSaveAppUpdateScreenData>(data, releaseOnHide: true);
        await navigation.WaitEvent<ICloudSaveAppUpdateScreen>(ScreenState.Hide);
    }
}

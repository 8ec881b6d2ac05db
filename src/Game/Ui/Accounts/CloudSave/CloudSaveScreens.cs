using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveScreens(INavigation navigation) : ICloudSaveScreens
{
    public async Task<bool> ChooseProgress(SavedProgress local, SavedProgress cloud, Func<bool, Task> apply)
    {
        var screen = await navigation.PushSafe<ICloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(
            new(local, cloud, apply), releaseOnHide: true);
        return await screen.Result;
    }

    public async Task ShowAppUpdate() =>
        await (await navigation.PushSafe<ICloudSaveAppUpdateScreen>(releaseOnHide: true)).Result;
}

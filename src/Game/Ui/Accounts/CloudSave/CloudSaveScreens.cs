/*
 * Answers what the player is doing now, and opens the screens that deal with a conflict between
 * saves or a version that is too old. ShowLoading and ChooseProgress first wait until a message
 * about the progress is closed. Each method that opens a screen completes only when the work, the
 * choice or the message is finished.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Parameters;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveScreens(INavigation navigation, UiController uiController) : ICloudSaveScreens
{
    public bool IsAnyOpen => uiController.GetTopLayout() != null;

    /// <summary>
    /// Looks for created layouts and not just the top one, so a battle still counts while another
    /// layout covers it.
    /// </summary>
    public bool IsInBattle => uiController.GetCreatedLayout<IBattleLayout>() != null
        || uiController.GetCreatedLayout<CoreAutoBattlerLayout>() != null;

    public bool IsMenuIdle => uiController.IsMenuIdle && navigation.CurrentScreen == null;

    /// <summary>
    /// The condition on the button type applies to IMenuLayout only: any IClosableLayout on top
    /// counts, but a menu just while its button type is Shop.
    /// </summary>
    public bool IsClosableOpen => navigation.CurrentScreen == null
        && uiController.GetTopLayout() is IClosableLayout or IMenuLayout { MenuButtonType: MenuButtonType.Shop };

    public async Task ShowLoading(Func<Task> load)
    {
        var overlay = await navigation.PushSafe<ICloudSaveOverlayScreen>(releaseOnHide: true);
        try
        {
            // The game restarts afterwards, which closes the message.
            await WaitForMessage();
            await load();
        }
        finally { await navigation.CloseWhenOnTop(overlay); }
    }

    public async Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data)
    {
        // It explains why the player is asked.
        await WaitForMessage();
        var screen = await navigation.PushSafe<ICloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(
            data, releaseOnHide: true);
        return await screen.Result;
    }

    public async Task ShowAppUpdate(CloudSaveAppUpdateScreenData data)
    {
        await navigation.PushSafe<ICloudSaveAppUpdateScreen, CloudSaveAppUpdateScreenData>(data, releaseOnHide: true);
        // This screen has no result to await, so its hiding marks the end. Without this line the
        // task would complete while the message is still open.
        await navigation.WaitEvent<ICloudSaveAppUpdateScreen>(ScreenState.Hide);
    }

    /// <summary>Waits until the player has closed a message about the progress.</summary>
    private static Task WaitForMessage() => Frames.Until(() => Host.Current.Scenes.Find<IProgressMessage>() == null);
}

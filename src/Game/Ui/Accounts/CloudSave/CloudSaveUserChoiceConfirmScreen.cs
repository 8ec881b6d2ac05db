/*
 * Asks the player to confirm which of two saves continues. The localized controller turns the raw
 * data of both into SavedProgress and passes them to the screen, which writes the level and age of
 * each. The answer itself is left to the confirmation base classes.
 */
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public class CloudSaveUserChoiceConfirmScreen : ConfirmationScreenAbstract;

/// <summary>Shows which save continues and which one is deleted.</summary>
public sealed class CloudSaveUserChoiceConfirmScreenLocalized : CloudSaveUserChoiceConfirmScreen
{
    public StatefulComponent component = null!;
    public Label keptText = null!, deletedText = null!, yesText = null!;

    public void Show(SavedProgress kept, SavedProgress deleted, bool isCloud)
    {
        // Style2 stands for a chosen cloud save, and Style1 for the save on this computer.
        component.SetState(isCloud ? StateRole.Style2 : StateRole.Style1);
        (keptText.Text, deletedText.Text) = (Describe(kept), Describe(deleted));
        // The button repeats the level of the save that continues, not of the one that is deleted.
        yesText.Text = TarnWrapper.LocalizationManager.Format(CLOUD_SAVE_BUTTON_YES, kept.Level);
    }

    private static string Describe(SavedProgress save)
    {
        var text = TarnWrapper.LocalizationManager.Format(CLOUD_SAVE_LEVEL_TEXT, save.Level, SavedProgress.Format(save.Age));
        // The player is empty if both saves have the same owner, and the name is then left out.
        // For "Player1", the name stands on a line of its own above the level and age.
        return save.Player.Length > 0 ? $"{save.Player}\n{text}" : text;
    }
}

public class CloudSaveUserChoiceConfirmScreenController<T>
    : ConfirmationScreenControllerAbstract<T>, ICloudSaveUserChoiceConfirmScreen where T : CloudSaveUserChoiceConfirmScreen
{
    /// <summary>
    /// Not set before SetData, despite the non-nullable type.
    /// </summary>
    protected CloudSaveUserChoiceConfirmScreenData Data { get; private set; } = null!;

    public virtual void SetData(CloudSaveUserChoiceConfirmScreenData data) => Data = data;
}

public sealed class CloudSaveUserChoiceConfirmScreenLocalizedController
    : CloudSaveUserChoiceConfirmScreenController<CloudSaveUserChoiceConfirmScreenLocalized>
{
    public override void SetData(CloudSaveUserChoiceConfirmScreenData data)
    {
        base.SetData(data);
        // The order matters: the chosen save goes first and the deleted one second. Swapped, the
        // screen would announce the wrong deletion.
        Screen.Show(SavedProgress.From(data.StoragesData, data.SyncTime, data.Player),
            SavedProgress.From(data.DeletedStoragesData, data.DeletedSyncTime, data.DeletedPlayer), data.IsCloud);
    }
}

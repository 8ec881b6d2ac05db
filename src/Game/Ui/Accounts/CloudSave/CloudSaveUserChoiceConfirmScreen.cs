using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveUserChoiceConfirmScreen : ConfirmationScreenAbstract
{
    public StatefulComponent view = null!;
    public Label keptText = null!, deletedText = null!, yesText = null!;

    public void SetData(CloudSaveUserChoiceConfirmScreenData data)
    {
        view.SetState(data.IsCloudKept ? StateRole.Style2 : StateRole.Style1);
        (keptText.Text, deletedText.Text) = (Describe(data.Kept), Describe(data.Deleted));
        yesText.Text = TarnWrapper.LocalizationManager.Format(CLOUD_SAVE_BUTTON_YES, data.Kept.Level);
    }

    private static string Describe(SavedProgress save) =>
        TarnWrapper.LocalizationManager.Format(CLOUD_SAVE_LEVEL_TEXT, save.Level, SavedProgressCard.GetDisplayTime(save.SyncTime));
}

public sealed class CloudSaveUserChoiceConfirmScreenController
    : ConfirmationScreenControllerAbstract<CloudSaveUserChoiceConfirmScreen>, ICloudSaveUserChoiceConfirmScreen
{
    public void SetData(CloudSaveUserChoiceConfirmScreenData data) => Screen.SetData(data);
}

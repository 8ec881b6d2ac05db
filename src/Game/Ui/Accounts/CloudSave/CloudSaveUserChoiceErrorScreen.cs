using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveUserChoiceErrorScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        view.SetState(StateRole.Style2);
        Show(CLOUD_SAVE_SELECT_ERROR_HEADER, CLOUD_SAVE_SELECT_ERROR_TEXT, BUTTON_CONTINUE);
    }
}

public sealed class CloudSaveUserChoiceErrorScreenController
    : ConfirmationScreenControllerAbstract<CloudSaveUserChoiceErrorScreen>, ICloudSaveUserChoiceErrorScreen;

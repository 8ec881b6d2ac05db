using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed record CloudSaveUserChoiceScreenData(SavedProgress DataLocal, SavedProgress DataCloud);

/// <summary>
/// Lets the player choose between two saves. Yields whether it is the cloud save. It has no way out without a choice.
/// </summary>
public sealed class CloudSaveUserChoiceScreen : AnswerScreen, IScreenData<CloudSaveUserChoiceScreenData>
{
    public SavedProgressCard local = null!, cloud = null!;

    public void SetData(CloudSaveUserChoiceScreenData data)
    {
        local.Show(data.DataLocal, data.DataCloud);
        cloud.Show(data.DataCloud, data.DataLocal);
        (noButton, yesButton) = (local.ActiveButton, cloud.ActiveButton);
    }

    public override bool BackHandler() => false;
}

using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed record CloudSaveUserChoiceScreenData(SavedProgress Local, SavedProgress Cloud);

/// <summary>
/// Lets the player choose between two saves. Yields whether it is the cloud save. It has no way out without a choice.
/// </summary>
public sealed class CloudSaveUserChoiceScreen : AnswerScreen, IScreenData<CloudSaveUserChoiceScreenData>
{
    public SavedProgressCard local = null!, cloud = null!;

    public void SetData(CloudSaveUserChoiceScreenData data)
    {
        local.Show(data.Local, data.Cloud);
        cloud.Show(data.Cloud, data.Local);
        (noButton, yesButton) = (local.ActiveButton, cloud.ActiveButton);
    }

    public override bool BackHandler() => false;
}

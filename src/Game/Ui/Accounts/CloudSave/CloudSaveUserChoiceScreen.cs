using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveUserChoiceScreen : ScreenAbstract
{
    public SavedProgressCard local = null!, cloud = null!;

    public event Action? LocalButtonClick, CloudButtonClick;

    public void SetData(CloudSaveUserChoiceScreenData data)
    {
        local.Show(data.DataLocal, data.DataCloud);
        cloud.Show(data.DataCloud, data.DataLocal);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        local.Clicked.Subscribe(_ => LocalButtonClick?.Invoke()).UntilDisabled(this);
        cloud.Clicked.Subscribe(_ => CloudButtonClick?.Invoke()).UntilDisabled(this);
    }
}

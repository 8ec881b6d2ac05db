using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveAppUpdateScreen : AccountMessageScreen
{
    public Button deleteAccountButton = null!;

    public event Action? DeleteAccountButtonClick;

    /// <param name="hasStorePage">Whether the player can get the new version there.</param>
    /// <param name="isDebugUser">Whether to offer the deletion of the account.</param>
    public void Setup(bool hasStorePage, bool isDebugUser)
    {
        deleteAccountButton.Object.SetActive(isDebugUser);
        Show(APP_UPDATE_HEADER_UPDATE, APP_UPDATE_HEADER_TEXT_BOT,
            hasStorePage ? APP_UPDATE_HEADER_BUTTON_UPDATE : BUTTON_CONTINUE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        deleteAccountButton.OnClick.Subscribe(_ => DeleteAccountButtonClick?.Invoke()).UntilDisabled(this);
    }
}

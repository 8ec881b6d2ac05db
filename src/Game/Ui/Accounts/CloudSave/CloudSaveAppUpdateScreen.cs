using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

public sealed class CloudSaveAppUpdateScreen : AccountMessageScreen
{
    public Button deleteAccountButton = null!;

    public event Action? DeleteAccountButtonClick;

    /// <param name="hasStorePage">Whether the player can get the new version there. If so, the screen cannot be closed.</param>
    /// <param name="isDebugUser">Whether to offer the deletion of the account.</param>
    public void Setup(bool hasStorePage, bool isDebugUser)
    {
        closeButton.Object.SetActive(!hasStorePage);
        deleteAccountButton.Object.SetActive(isDebugUser);
        if (hasStorePage) Show(APP_UPDATE_HEADER_UPDATE, APP_UPDATE_HEADER_TEXT_TOP, APP_UPDATE_HEADER_BUTTON_UPDATE);
        else Show(APP_UPDATE_HEADER_UPDATE, APP_UPDATE_HEADER_TEXT_BOT, BUTTON_CONTINUE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        deleteAccountButton.OnClick.Subscribe(_ => DeleteAccountButtonClick?.Invoke()).UntilDisabled(this);
    }
}

using Skirmish.Ui.Toolkit.Navigation;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <param name="HasStorePage">Whether the player can get the new version there.</param>
/// <param name="DeleteAccount">For developers only, who otherwise could not go back to an older version.</param>
public sealed record CloudSaveAppUpdateScreenData(bool HasStorePage, Action? DeleteAccount);

/// <summary>Tells the player that a newer version of the game has saved the progress.</summary>
public sealed class CloudSaveAppUpdateScreen : AccountMessageScreen, IScreenData<CloudSaveAppUpdateScreenData>
{
    public Button deleteAccountButton = null!;

    private Action? deleteAccount;

    public void SetData(CloudSaveAppUpdateScreenData data)
    {
        deleteAccount = data.DeleteAccount;
        deleteAccountButton.Object.SetActive(deleteAccount != null);
        Show(APP_UPDATE_HEADER_UPDATE, APP_UPDATE_HEADER_TEXT_BOT,
            data.HasStorePage ? APP_UPDATE_HEADER_BUTTON_UPDATE : BUTTON_CONTINUE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        deleteAccountButton.OnClick.Subscribe(_ => deleteAccount?.Invoke()).UntilDisabled(this);
    }
}

using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <param name="IsAuthenticated">Whether the player is signed in to a platform account.</param>
/// <param name="LastSync">UTC; null if never.</param>
public sealed record AuthenticateScreenData(
    bool IsAuthenticated, string PlatformName, string Nickname, Sprite? Avatar, int AccountLevel, DateTime? LastSync);

/// <summary>Shows the account. Yields whether the player wants to sign in, or out if signed in.</summary>
public sealed class AuthenticateScreen : AnswerScreen, IScreenData<AuthenticateScreenData>
{
    public StatefulComponent view = null!;
    public Image avatar = null!;
    public Label headerText = null!, actionText = null!;
    public Label nicknameText = null!, accountLevelText = null!, platformText = null!, lastSyncText = null!;

    public void SetData(AuthenticateScreenData data)
    {
        view.SetState(data.IsAuthenticated ? StateRole.Style2 : StateRole.Style1);
        headerText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(
            data.IsAuthenticated ? AUTHENTICATION_HEADER_LOGOUT_TEXT : AUTHENTICATION_HEADER_TEXT);
        actionText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(
            data.IsAuthenticated ? AUTHENTICATION_LOGOUT_BUTTON_TEXT : AUTHENTICATION_LOGIN_BUTTON_TEXT);
        avatar.Sprite = data.Avatar;
        (nicknameText.Text, accountLevelText.Text) = (data.Nickname, $"{data.AccountLevel}");
        platformText.Text = data.PlatformName;
        lastSyncText.Text =
            TarnWrapper.LocalizationManager.Format("cloud_save_last_sync", SavedProgressCard.FormatAge(data.LastSync));
    }
}

using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <summary>Whether the progress on this computer has reached the cloud.</summary>
public enum SyncStatus { Synced, Pending, Failed }

/// <param name="PlatformName">The player's name at the platform; empty if not signed in.</param>
/// <param name="LastSync">The time since the last upload.</param>
public sealed record AccountProfile(
    string PlatformName, string Nickname, Sprite? Avatar, int AccountLevel, TimeSpan LastSync)
{
    public SyncStatus SyncStatus { get; init; }
}

public sealed class AuthenticateScreen : RemoteServicesAuthScreen
{
    public StatefulComponent view = null!;
    public Image avatar = null!;
    public Label headerText = null!, nicknameText = null!, accountLevelText = null!, platformText = null!, lastSyncText = null!;
    public Label safetyText = null!;

    public override void Setup(bool isAuthenticated)
    {
        base.Setup(isAuthenticated);
        view.SetState(isAuthenticated ? StateRole.Style2 : StateRole.Style1);
        headerText.Text = TarnWrapper.LocalizationManager.GetLocalizedString(
            isAuthenticated ? AUTHENTICATION_HEADER_LOGOUT_TEXT : AUTHENTICATION_HEADER_TEXT);
    }

    public void ShowProfile(AccountProfile profile)
    {
        avatar.Sprite = profile.Avatar;
        (nicknameText.Text, accountLevelText.Text) = (profile.Nickname, $"{profile.AccountLevel}");
        platformText.Text = profile.PlatformName;
        (lastSyncText.Text, safetyText.Text) = DescribeSync(profile);
    }

    private static (string Short, string Long) DescribeSync(AccountProfile profile)
    {
        var texts = TarnWrapper.LocalizationManager;
        return profile.SyncStatus switch
        {
            SyncStatus.Pending => (
                texts.GetLocalizedString("cloud_save_sync_pending"), texts.GetLocalizedString("cloud_save_sync_pending_text")),
            SyncStatus.Failed => (
                texts.GetLocalizedString("cloud_save_sync_failed"), texts.GetLocalizedString("cloud_save_sync_failed_text")),
            _ => (texts.Format("cloud_save_last_sync", SavedProgress.Format(profile.LastSync)),
                texts.GetLocalizedString(AUTHENTICATION_IOS_LOGOUT_DESCRIPTION)),
        };
    }
}

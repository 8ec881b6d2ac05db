/*
 * Shows the player's account and offers to sign in or out. ShowProfile stores the profile and
 * fills in the name, level, avatar and last sync, while Setup chooses the style, the texts and the
 * click handlers. Setup also reads the stored profile for the description and the leave button, so
 * these reflect only a profile that was shown before. Setup can run again whenever the sign-in
 * state changes, because it first drops the click handlers of the previous run.
 */
using System.Reactive.Disposables;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <summary>Whether the progress on this computer has reached the cloud.</summary>
public enum SyncStatus { Synced, Pending, Failed, Refused }

/// <param name="PlatformName">The player's name at the platform, or the e-mail address; empty if never signed in.</param>
/// <param name="LastSync">The time since the last upload.</param>
public sealed record AccountProfile(
    string PlatformName, string Nickname, Sprite? Avatar, int AccountLevel, TimeSpan LastSync)
{
    /// <summary>
    /// Is Synced, the first value of the enum, unless the creator sets it.
    /// </summary>
    public SyncStatus SyncStatus { get; init; }

    /// <summary>Whether the player signs in with an e-mail address.</summary>
    public bool IsEmail { get; init; }
}

public sealed class AuthenticateScreen : RemoteServicesAuthScreen
{
    public StatefulComponent component = null!;
    public Button leaveButton = null!;
    public Image avatar = null!;
    public Control platformRow = null!, emailRow = null!;
    public Label headerText = null!, descriptionText = null!, nicknameText = null!, accountLevelText = null!;
    public Label platformText = null!, emailText = null!, lastSyncText = null!;

    private readonly CompositeDisposable disposable = [];
    /// <summary>
    /// Null until ShowProfile runs. Setup copes with that by treating the player as not
    /// disconnected.
    /// </summary>
    private AccountProfile? profile;

    public override void Setup(bool isAuthenticated)
    {
        // Without this, a second Setup would leave two handlers on each button and one click would
        // run both. Clear keeps the container usable for new subscriptions, which Dispose would
        // not.
        disposable.Clear();
        var texts = TarnWrapper.LocalizationManager;
        component.SetState(isAuthenticated ? StateRole.Style2 : StateRole.Style1);
        SetupActionButton(component.GetInnerComponent(InnerComponentRole.ActionButton), texts, isAuthenticated);
        // The player can also leave an account that the game cannot log in to.
        var isDisconnected = !isAuthenticated && profile is { PlatformName.Length: > 0 };
        // For a signed-out player with the platform name "Player1", the button appears and the
        // description names that account. With an empty name, the button is hidden and the general
        // sign-in text is used.
        leaveButton.Object.SetActive(isDisconnected);
        leaveButton.OnClick.Subscribe(_ => LogoutButtonHandler()).AddTo(disposable);
        headerText.Text =
            texts.GetLocalizedString(isAuthenticated ? AUTHENTICATION_HEADER_LOGOUT_TEXT : AUTHENTICATION_HEADER_TEXT);
        descriptionText.Text = isDisconnected ? texts.Format("authentication_disconnected", profile!.PlatformName)
            : texts.GetLocalizedString(GetDescription(isAuthenticated));
        buttonClose.OnClick.Subscribe(_ => CloseButtonClickHandler()).AddTo(disposable);
    }

    public void ShowProfile(AccountProfile newProfile)
    {
        profile = newProfile;
        avatar.Sprite = profile.Avatar;
        (nicknameText.Text, accountLevelText.Text) = (profile.Nickname, $"{profile.AccountLevel}");
        // Both labels get the same text, because only one of the two rows is visible: the e-mail
        // row for an address, the platform row for a name.
        platformText.Text = emailText.Text = profile.PlatformName;
        platformRow.Object.SetActive(!profile.IsEmail);
        emailRow.Object.SetActive(profile.IsEmail);
        var texts = TarnWrapper.LocalizationManager;
        // Failed and Refused share one short line here, and GetDescription tells them apart. The
        // time since the last upload is shown only when the progress is synced.
        lastSyncText.Text = profile.SyncStatus switch
        {
            SyncStatus.Pending => texts.GetLocalizedString("cloud_save_sync_pending"),
            SyncStatus.Failed or SyncStatus.Refused => texts.GetLocalizedString("cloud_save_sync_failed"),
            _ => texts.Format("cloud_save_last_sync", SavedProgress.Format(profile.LastSync)),
        };
    }

    protected override void OnDestroyed()
    {
        // Ends the click subscriptions for good: anything added to the container after this is
        // disposed at once.
        disposable.Dispose();
        base.OnDestroyed();
    }

    /// <summary>
    /// A signed-out player gets the sign-in text whatever the sync status is. Without a profile the
    /// status is null, which matches none of the named values, so a signed-in player then gets the
    /// same text as for Synced.
    /// </summary>
    private string GetDescription(bool isAuthenticated) => (isAuthenticated, profile?.SyncStatus) switch
    {
        (false, _) => AUTHENTICATION_IOS_DESCRIPTION,
        (true, SyncStatus.Pending) => "cloud_save_sync_pending_text",
        (true, SyncStatus.Failed) => "cloud_save_sync_failed_text",
        (true, SyncStatus.Refused) => "cloud_save_sync_refused_text",
        _ => AUTHENTICATION_IOS_LOGOUT_DESCRIPTION,
    };

    /// <summary>The button signs the player out if authenticated, and in otherwise.</summary>
    private void SetupActionButton(StatefulComponent buttonComponent, ILocalizationManager localizationManager, bool isAuthenticated)
    {
        buttonComponent.SetState(isAuthenticated ? StateRole.Style2 : StateRole.Style1);
        // Everything but Android gets the iOS look, so Windows does too.
        buttonComponent.SetState(OperatingSystem.IsAndroid() ? StateRole.Android : StateRole.Ios);
        buttonComponent.SetText(TextRole.Text, localizationManager.GetLocalizedString(
            isAuthenticated ? AUTHENTICATION_LOGOUT_BUTTON_TEXT : AUTHENTICATION_LOGIN_BUTTON_TEXT));
        // The handler keeps the value of isAuthenticated from this call, so a changed sign-in
        // state reaches the button only through another Setup.
        foreach (var button in buttonComponent.GetButtons(ButtonRole.Action))
            button.OnClick.Subscribe(_ => (isAuthenticated ? (Action)LogoutButtonHandler : LoginButtonHandler)()).AddTo(disposable);
    }
}

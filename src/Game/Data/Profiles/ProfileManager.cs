/*
 * Keeps the player's nickname, avatar, account level stream and marks for unseen avatars. The
 * setters validate, write to the repository and then publish, while Nickname and Icon read the
 * repository on each access. AddExperience calculates and publishes without saving, and needs
 * Initialize to have loaded the level table. CheckNewIconOpened builds the list that SetIconsShown
 * later marks as seen, so it has to run first.
 */
using System.Text.RegularExpressions;
using Skirmish.Data.Repositories;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Data.Profiles;

public sealed partial class ProfileManager(
    IProfileIconsStorage profileIconsStorage,
    IConditionsService conditionsService,
    IRepositoryService repositoryService,
    IConfigDataService configDataService) : IProfileManager, IInitializable
{
    public const string USER_PROFILE_REPOSITORY_KEY = "user_profile";
    public const string USER_ICONS_REPOSITORY_KEY = "user_icons_shown_data";

    /// <summary>
    /// One subject per value type: the type of the observer passed to Subscribe selects the stream.
    /// </summary>
    private readonly IsolatedSubject<ProfileIconData> changeIcon = new();
    private readonly IsolatedSubject<string> changeNickname = new();
    private readonly IsolatedSubject<UserAccountLevelData> changeAccountLevel = new();

    /// <summary>
    /// Both repositories sit under user_data, each with its own key, so neither overwrites the
    /// other.
    /// </summary>
    private readonly IProfileRepository profileRepository =
        new UserProfileRepository(repositoryService.Inner("user_data").Inner(USER_PROFILE_REPOSITORY_KEY).Build());

    private readonly ProfileIconRepository profileIconRepository =
        new(repositoryService.Inner("user_data").Inner(USER_ICONS_REPOSITORY_KEY).Build());

    private AccountLevelSettings accountLevelSettings = new();

    public event Action? OnIconShown;

    public IconsShownData? IconsShownData { get; private set; }
    public string? Nickname => profileRepository.Nickname;

    /// <summary>
    /// A saved id that is no longer known gives the default avatar here, so old saves keep working.
    /// </summary>
    public ProfileIconData Icon => profileIconsStorage.GetOrDefault(profileRepository.IconId);

    public void Initialize() =>
        accountLevelSettings = configDataService.GetOrDefault<AccountLevelSettings>(ACCOUNT_LEVEL_CONFIG) ?? new();

    /// <summary>
    /// Unlike Icon, this throws for an unknown id, and so does SetIcon, which calls it.
    /// </summary>
    public bool CanApplyIcon(string iconId) => IsOpen(profileIconsStorage.Get(iconId));

    public void SetIcon(string iconId)
    {
        if (!CanApplyIcon(iconId)) throw new InvalidOperationException("Can't apply icon id because of condition");
        profileRepository.IconId = iconId;
        // Must follow the write, because Icon reads the id back from the repository.
        changeIcon.Publish(Icon);
    }

    public bool IsNicknameValid(string? nickname) => nickname != null && NicknamePattern().IsMatch(nickname);

    public void SetNickname(string nickname)
    {
        if (!IsNicknameValid(nickname)) throw new InvalidDataException("Nickname isn't valid");
        profileRepository.Nickname = nickname;
        changeNickname.Publish(nickname);
    }

    public UserAccountLevelData AddExperience(int experienceToAdd, UserAccountLevelData currentUserAccountLevelData)
    {
        var rows = accountLevelSettings.LevelUpgradeInfo;
        // The row at index level holds the cost of the next level. With costs of 100 and 200,
        // level 0 and 350 experience pay for both rows and end at level 2 with 50 left.
        var level = currentUserAccountLevelData.Level;
        // Added as long and clamped to the int range, so a huge reward gives int.MaxValue instead
        // of wrapping to a negative number.
        var experience = int.CreateSaturating((long)currentUserAccountLevelData.Experience + experienceToAdd);
        while (level < rows.Count && experience >= rows[level].ExperienceAmount) experience -= rows[level++].ExperienceAmount;
        // At the last level there is no row left to pay for, so experience keeps accumulating.
        var result = new UserAccountLevelData(level, experience);
        changeAccountLevel.Publish(result);
        return result;
    }

    public bool CheckNewIconOpened()
    {
        var saved = profileIconRepository.IconsShownData?.Icons ?? [];
        // Rebuilt from the loaded avatars, so saved entries for avatars that no longer exist drop
        // out.
        var entries = new List<IconShownData>();
        foreach (var icon in profileIconsStorage.GetAll())
        {
            // Skips null entries in saved data. A new entry for the default avatar starts as seen,
            // so it is not announced as new.
            var entry = saved.Find(other => other?.IconId == icon.IconId)
                ?? new IconShownData(icon.IconId, icon.IconId == ProfileIconsStorage.DEFAULT_ICON_NAME, needToShow: false);
            // An avatar already pending stays so until SetIconsShown, even if its condition stops
            // holding.
            if (!entry.HasBeenShowed && IsOpen(icon)) entry.SetNeedToShow();
            entries.Add(entry);
        }
        profileIconRepository.IconsShownData = IconsShownData = new IconsShownData(entries);
        return entries.Exists(entry => entry.NeedToShow);
    }

    public void SetIconsShown()
    {
        // Without an earlier check there is nothing to mark, and the event is not raised.
        if (IconsShownData == null) return;
        // Changes the entries in place, so the save below must come after this to store the new
        // flags.
        foreach (var entry in IconsShownData.Icons.Where(entry => entry.NeedToShow)) entry.ShowIcon();
        profileIconRepository.IconsShownData = IconsShownData;
        OnIconShown?.Invoke();
    }

    public IDisposable Subscribe(IObserver<ProfileIconData> observer) => changeIcon.Subscribe(observer);

    public IDisposable Subscribe(IObserver<string> observer) => changeNickname.Subscribe(observer);

    public IDisposable Subscribe(IObserver<UserAccountLevelData> observer) => changeAccountLevel.Subscribe(observer);

    // An unreadable condition is null and must not unlock the avatar.
    private bool IsOpen(ProfileIconData icon) => icon.OpenCondition == null
        ? icon.IconId == ProfileIconsStorage.DEFAULT_ICON_NAME
        : conditionsService.Check(icon.OpenCondition);

    /// <summary>
    /// Accepts 3 to 12 letters of any script, digits 0 to 9 or underscores. Unlike $, \z also
    /// rejects a trailing newline.
    /// </summary>
    [GeneratedRegex(@"^[\p{L}0-9_]{3,12}\z")]
    private static partial Regex NicknamePattern();
}

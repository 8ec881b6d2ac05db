using Skirmish.Data.Users;

namespace Skirmish.Data.Profiles;

/// <summary>The player's avatar, nickname and account level, each with a stream of changes.</summary>
public interface IProfileManager : IObservable<ProfileIconData>, IObservable<string>, IObservable<UserAccountLevelData>
{
    event Action? OnIconShown;

    /// <summary>Null until the first <see cref="CheckNewIconOpened"/>.</summary>
    IconsShownData? IconsShownData { get; }

    string? Nickname { get; }
    ProfileIconData Icon { get; }

    bool CanApplyIcon(string iconId);
    void SetIcon(string iconId);
    bool IsNicknameValid(string? nickname);
    void SetNickname(string nickname);

    /// <summary>Calculates and publishes the new account level. The caller saves it.</summary>
    UserAccountLevelData AddExperience(int experienceToAdd, UserAccountLevelData currentUserAccountLevelData);

    void SetIconsShown();

    /// <summary>Returns whether there is an unlocked avatar that the player has not seen.</summary>
    bool CheckNewIconOpened();
}

using Newtonsoft.Json;
using Skirmish.Data.Levels;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True while the player has not gone past <see cref="Level"/>; always true for -1.</summary>
public sealed class UpToLevelCondition(int level) : ICondition
{
    public string Key => "up_to_level";
    [JsonProperty("level")] public int Level { get; } = level;
}

public sealed class UpToLevelConditionProcessor(IUserService userService) : IConditionProcessor<UpToLevelCondition>
{
    public bool Check(UpToLevelCondition condition) =>
        condition.Level == -1 || condition.Level >= userService.Me().CurrentLevelIndex;
}

/// <summary>True while <see cref="Level"/> is the next level to play. Levels count from 1, so 0 never holds.</summary>
public sealed class LevelEqualsCondition(int? level) : ICondition<LevelEqualsCondition>
{
    public string Key => "level_equals";
    [JsonProperty("level")] public int Level { get; } = level ?? 0;
}

public sealed class LevelEqualsConditionProcessor(IUserService userService) : IConditionProcessor<LevelEqualsCondition>
{
    public bool Check(LevelEqualsCondition condition) => condition.Level == userService.Me().CurrentLevelIndex;
}

/// <summary>True while the next campaign level to play has a boss.</summary>
public sealed class IsBossLevelCondition : ICondition
{
    public string Key => "is_boss_level";
}

public sealed class IsBossLevelConditionProcessor(ILevelInfo levelInfo) : IConditionProcessor<IsBossLevelCondition>
{
    public bool Check(IsBossLevelCondition condition) => levelInfo.LevelData.CurrentLevel.HasBoss;
}

/// <summary>True from that account level on.</summary>
public sealed class AfterUserProfileLevel(int userProfileLevel) : ICondition
{
    public string Key => "after_user_profile_level";
    [JsonProperty("userProfileLevel")] public int UserProfileLevel { get; } = userProfileLevel;
}

public sealed class AfterUserProfileLevelConditionProcessor(IUserService userService) : IConditionProcessor<AfterUserProfileLevel>
{
    public bool Check(AfterUserProfileLevel condition) => userService.Me().AccountLevelData.Level >= condition.UserProfileLevel;
}

/*
 * Holds at regular intervals of completed levels, computed from the player's current level index.
 */
using Newtonsoft.Json;
using Skirmish.Data.Users;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>True if the number of completed levels is a multiple of <see cref="Level"/>.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class EachLevelCondition : IActivityCondition
{
    public string Key => "each_level";
    public IActivity Activity { get; private set; } = null!;

    [JsonProperty("level")] public int Level { get; init; }

    public void SetActivity(IActivity activity) => Activity = activity;
}

public sealed class EachLevelConditionProcessor(IUserService userService) : IActivityConditionProcessor<EachLevelCondition>
{
    public bool Check(IActivity activity, EachLevelCondition condition)
    {
        var completedLevels = userService.Me().CurrentLevelIndex - 1;
        // Level 0 is handled apart to avoid dividing by zero, and holds only before the first
        // completed level. With Level 3, index 7 means 6 completed levels and holds, index 8 does
        // not, and index 1 holds because 0 is a multiple too.
        return condition.Level == 0 ? completedLevels == 0 : completedLevels % condition.Level == 0;
    }
}

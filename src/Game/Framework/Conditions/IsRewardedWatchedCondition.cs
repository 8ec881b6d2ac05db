using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// Holds once for each advertisement that the player watched to its end.
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsRewardedWatchedCondition : ICondition<IsRewardedWatchedCondition>
{
    public string Key => "rewarded_watched";
}

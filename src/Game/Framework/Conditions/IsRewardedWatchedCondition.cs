using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// <summary>True once after each rewarded ad that the player watched to the end.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsRewardedWatchedCondition : ICondition<IsRewardedWatchedCondition>
{
    public string Key => "rewarded_watched";
}

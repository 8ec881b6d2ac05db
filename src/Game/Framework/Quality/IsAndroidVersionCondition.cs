using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// Holds on phones of that system from a version on.
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsAndroidVersionCondition : ICondition<IsAndroidVersionCondition>
{
    public string Key => "is_android_version";

    [JsonProperty("version")]
    public int Version { get; set; }

    public void Override(IsAndroidVersionCondition condition) => Version = condition.Version;
}

public sealed class IsAndroidVersionConditionProcessor : IConditionProcessor<IsAndroidVersionCondition>
{
    public bool Check(IsAndroidVersionCondition condition) => false;
}

using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// Holds on phones of that system from a version on.
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsIOSVersionCondition : ICondition<IsIOSVersionCondition>
{
    public string Key => "is_ios_version";

    [JsonProperty("majorVersion")]
    public int MajorVersion { get; set; }

    [JsonProperty("minorVersion")]
    public int MinorVersion { get; set; }

    public void Override(IsIOSVersionCondition condition) =>
        (MajorVersion, MinorVersion) = (condition.MajorVersion, condition.MinorVersion);
}

public sealed class IsIOSVersionConditionProcessor : IConditionProcessor<IsIOSVersionCondition>
{
    public bool Check(IsIOSVersionCondition condition) => false;
}

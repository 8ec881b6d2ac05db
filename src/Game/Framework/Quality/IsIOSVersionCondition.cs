/*
 * Carries a minimum iOS version as two JSON numbers, with a processor that answers false without
 * reading them.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// <summary>Requires a minimum iOS version. Always false on a desktop.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsIOSVersionCondition : ICondition<IsIOSVersionCondition>
{
    public string Key => "is_ios_version";

    [JsonProperty("majorVersion")]
    public int MajorVersion { get; set; }

    [JsonProperty("minorVersion")]
    public int MinorVersion { get; set; }

    /// <summary>
    /// Both numbers are overwritten together. A minor version absent from the JSON is 0, and that 0
    /// replaces the current value too.
    /// </summary>
    public void Override(IsIOSVersionCondition condition) =>
        (MajorVersion, MinorVersion) = (condition.MajorVersion, condition.MinorVersion);
}

public sealed class IsIOSVersionConditionProcessor : IConditionProcessor<IsIOSVersionCondition>
{
    public bool Check(IsIOSVersionCondition condition) => false;
}

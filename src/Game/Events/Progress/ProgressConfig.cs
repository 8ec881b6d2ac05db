using Newtonsoft.Json;

namespace Skirmish.Events.Progress;

/// <summary>
/// Base class of progress configs. A filter matches everything only if it is "any"; a missing one matches nothing.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class ProgressConfig(string key) : IProgressConfig
{
    public string Key => key;

    public override string ToString() => GetType().Name;

    internal static bool IsAny(string? filter) => "any".Equals(filter, StringComparison.OrdinalIgnoreCase);

    internal static bool MatchesIgnoringCase(string? filter, string value) =>
        IsAny(filter) || value.Equals(filter, StringComparison.OrdinalIgnoreCase);
}

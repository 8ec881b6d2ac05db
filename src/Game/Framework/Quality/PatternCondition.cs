using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Quality;

/// Looks for regular expressions in the name of a part of the machine.
[JsonObject(MemberSerialization.OptIn)]
public abstract class PatternCondition
{
    [JsonProperty("patterns")]
    public string[] Patterns { get; set; } = [];

    internal bool Fits(string name) => Patterns.Any(pattern => !string.IsNullOrWhiteSpace(pattern) && IsIn(pattern, name));

    private static bool IsIn(string pattern, string name)
    {
        try { return Regex.IsMatch(name, pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant); }
        catch (RegexParseException error)
        {
            DevLog.LogException(error);
            return false;
        }
    }
}

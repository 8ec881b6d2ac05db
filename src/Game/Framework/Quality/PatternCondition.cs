/*
 * Supplies the name matching shared by the CPU and GPU conditions. One matching pattern is enough,
 * and an empty array matches nothing.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Skirmish.Framework.Logging;

namespace Skirmish.Framework.Quality;

/// <summary>
/// Matches a hardware name against case-insensitive regular expressions. Invalid patterns are logged and skipped.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class PatternCondition
{
    [JsonProperty("patterns")]
    public string[] Patterns { get; set; } = [];

    /// <summary>
    /// Blank patterns are skipped because an empty regular expression would match every name.
    /// </summary>
    internal bool Matches(string name) =>
        Patterns.Any(pattern => !string.IsNullOrWhiteSpace(pattern) && MatchesPattern(pattern, name));

    private static bool MatchesPattern(string pattern, string name)
    {
        // The pattern may match anywhere in the name: "x1" matches "ABC-X10", while "^x1" does
        // not.
        try { return Regex.IsMatch(name, pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant); }
        catch (RegexParseException error)
        {
            DevLog.LogException(error);
            return false;
        }
    }
}

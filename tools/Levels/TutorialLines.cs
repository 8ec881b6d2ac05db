/*
 * Turns each "tutorial:" line into one step and appends it to Steps, so the order of the lines is
 * the order of the steps. One pattern covers the four kinds of line, and TryAdd picks the step
 * type by the captured kind. A line that does not match adds nothing and returns false.
 */
using System.Text.RegularExpressions;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Tutorial;

namespace Skirmish.Levels;

/// <summary>The lines that describe a level's tutorial steps, in order of play.</summary>
internal sealed partial class TutorialLines
{
    private const float HandMoveSeconds = 0.9f, HandFadeSeconds = 0.3f;

    public List<ITutorialActionData> Steps { get; } = [];

    /// <param name="find">Returns the only hex with a letter.</param>
    public bool TryAdd(string line, Func<char, Hex> find)
    {
        if (LinePattern().Match(line) is not { Success: true, Groups: var groups }) return false;
        // "says hello" gives the keys hello_title and hello_body; a swipe without it gets two
        // empty strings.
        var texts = groups["text"] is { Success: true, Value: var key }
            ? new TutorialPopupData($"{key}_title", $"{key}_body")
            : new TutorialPopupData("", "");
        // The last arm takes "report", the only kind left that the pattern lets through. Its
        // number stays text, so the pattern can leave its length open.
        Steps.Add(groups["kind"].Value switch
        {
            "swipe" => new TutorialSendUnitsActionData
            {
                Path = new([.. groups["from"].Captures.Select(Locate)], Locate(groups["to"]), Number("power")),
                PopupData = texts,
                ShowDelay = Number("seconds"),
                HandMoveDuration = HandMoveSeconds,
                FadeDuration = HandFadeSeconds,
            },
            "airstrike" =>
                new TutorialAbilityActionData { StartDelay = Number("seconds"), HandOffsetOx = -70, HandOffsetOy = 20 },
            "popup" => new TutorialPopupActionData(texts),
            _ => new SendAnalyticsTutorialActionData(0, groups["name"].Value, groups["number"].Value),
        });
        return true;

        int Number(string group) => groups[group].Success ? int.Parse(groups[group].Value) : 0;
        // Group derives from Capture, so this serves both the repeated from letters and the single
        // to letter.
        TutorialSendUnitsActionData.Point Locate(Capture letter) => new(find(letter.Value[0]).Q, find(letter.Value[0]).R);
    }

    /// <summary>
    /// IgnorePatternWhitespace drops plain blanks from the pattern, so a space in the line has to
    /// be written as an escaped one. The alternatives share the group name kind.
    /// </summary>
    [GeneratedRegex("""
        ^tutorial:\ (
            (?<kind>swipe)(\ (?<from>[A-Z]))+\ to\ (?<to>[A-Z])
                (\ at\ (?<power>\d{1,6}))?(\ after\ (?<seconds>\d{1,6})s)?(\ says\ (?<text>\w+))?
          | (?<kind>airstrike)(\ after\ (?<seconds>\d{1,6})s)?
          | (?<kind>popup)\ (?<text>\w+)
          | (?<kind>report)\ (?<name>\w+)\ (?<number>\d+)
        )$
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex LinePattern();
}

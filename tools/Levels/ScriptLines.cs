/*
 * Parses the text lines that script a level into boss, AI and tutorial data. TryAdd offers a line
 * to the boss, attack and wait patterns in turn, then to TutorialLines, and returns false if none
 * of them matches. The parsed items gather in this object, so feed in the lines first and then
 * call AddTo, which returns a copy of the level with them filled in.
 */
using System.Text.RegularExpressions;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Framework.Values;
using static Skirmish.Battle.Map.LevelBehaviour;

namespace Skirmish.Levels;

/// <summary>The lines that script a level: bosses, opening moves and tutorial steps. They refer to hexes by letter.</summary>
internal sealed partial class ScriptLines
{
    private readonly List<IBossFactoryData> bosses = [];
    /// <summary>
    /// One flat list in line order. Lines of different owners may be mixed, since AddTo sorts them
    /// by owner at the end.
    /// </summary>
    private readonly List<(Owner Owner, BaseAiAction Action)> aiActions = [];
    private readonly TutorialLines tutorial = new();

    /// <param name="find">Returns the only hex with a letter.</param>
    public bool TryAdd(string line, Func<char, Hex> find)
    {
        if (BossPattern().Match(line) is { Success: true } boss) bosses.Add(Boss(boss, find));
        else if (AttackPattern().Match(line) is { Success: true } attack) aiActions.Add((OwnerOf(attack), Attack(attack, find)));
        else if (WaitPattern().Match(line) is { Success: true } wait) aiActions.Add((OwnerOf(wait), Wait(wait)));
        else return tutorial.TryAdd(line, find);
        return true;
    }

    /// <summary>
    /// GroupBy keeps the owners in order of first appearance and each owner's actions in line
    /// order: lines for red, blue, red give red two actions and blue one.
    /// </summary>
    public CoreLevelData AddTo(CoreLevelData level) => level with
    {
        BossFactoriesData = bosses,
        TutorialActionData = tutorial.Steps,
        IndividualsAiActionsData =
        [
            .. aiActions.GroupBy(entry => entry.Owner, entry => entry.Action)
                .Select(actions => new IndividualsAiActions { Owner = actions.Key, Actions = [.. actions] }),
        ],
    };

    private static BossFactory Boss(Match line, Func<char, Hex> find)
    {
        // "patrols A B C" captures the group stop three times: A becomes the start, B and C the
        // waypoints. The pattern demands at least two stops, so route[0] exists and Paths is not
        // empty.
        var route = line.Groups["stop"].Captures.Select(stop => ToVector(find(stop.Value[0]))).ToArray();
        return new BossFactory
        {
            BossReference = $"Units/Boss/{line.Groups["id"].Value}.prefab",
            Owner = OwnerOf(line),
            StartPower = Number(line, "power"),
            StartVector = route[0],
            Paths = [.. route.Skip(1).Select(stop => new BossWaypoint(new TileReference(stop)))],
            Triggers = new BossTriggers(Number(line, "seconds"), Number(line, "buildings")),
        };
    }

    private static IndividualAiAction Attack(Match line, Func<char, Hex> find)
    {
        return new IndividualAiAction
        {
            parameters = new IndividualAiAction.Parameters(Building("from"), Building("to"), (uint)Number(line, "power"), 0, 0),
        };

        BuildingReference Building(string group) => new(ToVector(find(line.Groups[group].Value[0])));
    }

    /// <summary>
    /// Without a max, Number yields 0 and Math.Max lifts it to min: "waits 5s" gives 5 to 5, "waits
    /// 5-9s" gives 5 to 9.
    /// </summary>
    private static TimerAiAction Wait(Match line) =>
        new() { minSeconds = Number(line, "min"), maxSeconds = Math.Max(Number(line, "min"), Number(line, "max")) };

    private static IntVector ToVector(Hex hex) => new(hex.Q, hex.R);
    private static Owner OwnerOf(Match line) => new(line.Groups["owner"].Value);
    /// <summary>
    /// An optional group that did not match counts as 0. The patterns allow at most six digits
    /// here, so int.Parse cannot overflow.
    /// </summary>
    private static int Number(Match line, string group) => line.Groups[group].Success ? int.Parse(line.Groups[group].Value) : 0;

    [GeneratedRegex(@"^boss: (?<id>\w+) (?<owner>\w+) (?<power>\d{1,6}) patrols( (?<stop>[A-Z])){2,}"
        + @"( after (?<seconds>\d{1,6})s( and (?<buildings>\d{1,6}) buildings)?)?$")]
    private static partial Regex BossPattern();

    [GeneratedRegex(@"^ai: (?<owner>\w+) sends (?<from>[A-Z]) to (?<to>[A-Z])( at (?<power>\d{1,6}))?$")]
    private static partial Regex AttackPattern();

    [GeneratedRegex(@"^ai: (?<owner>\w+) waits (?<min>\d{1,6})(-(?<max>\d{1,6}))?s$")]
    private static partial Regex WaitPattern();
}

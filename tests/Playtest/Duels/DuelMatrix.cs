/*
 * Simulates 500 random pairs of squads, twice each, and prints statistics of the battles. Print
 * calls Fight with equal power for the win shares, durations and standstills, then with a 20%
 * advantage to see how much power decides. Fight draws all pairs in sequence from one random
 * source before it runs the battles in parallel, so the squads and the seed of each battle do not
 * depend on the threads.
 */
using Skirmish.Data.Units;
using static System.FormattableString;

namespace Skirmish.Playtest.Duels;

/// <summary>
/// The balance of the auto-battle: how often each unit is on the winning side when random squads of equal combat power fight.
/// Each pair of squads fights twice, with sides exchanged.
/// </summary>
internal sealed class DuelMatrix(Duelists duelists, Log log, int seed)
{
    private const int Pairs = 500;
    private const float PowerAdvantage = 1.2f;
    private const int MaxStandstill = 5;

    public void Print()
    {
        var equal = Fight(1);
        foreach (var unit in duelists.Ids.Select(id => (Id: id, Share: GetWinShare(equal, id))).OrderBy(unit => unit.Share))
            Console.WriteLine(Invariant($"{unit.Id,-12}{unit.Share,5:0%}"));
        // There are 1000 sorted durations, so index 500 is the median, and 50 places from either
        // end mark 5%.
        var seconds = equal.Select(battle => battle.Seconds).Order().ToArray();
        var inTarget = seconds.Count(length => length is >= 15 and <= 45);
        Console.WriteLine(Invariant($"first side wins {equal.Average(battle => battle.IsFirstWin ? 1 : 0):0%}"));
        Console.WriteLine(Invariant($"seconds: median {seconds[Pairs]:0}, 5% below {seconds[Pairs / 10]:0}, ")
            + Invariant($"5% above {seconds[^(Pairs / 10)]:0}, longest {seconds[^1]:0}, ")
            + Invariant($"15 to 45 s {(float)inTarget / seconds.Length:0%}"));
        Console.WriteLine($"{equal.Count(battle => battle.Standstill >= MaxStandstill)} battles in which a unit stood still for "
            + Invariant($"{MaxStandstill} s; the longest {equal.Max(battle => battle.Standstill):0.0} s"));
        var stronger = Fight(PowerAdvantage);
        var winShare = stronger.Average(battle => battle.IsStrongerWin ? 1 : 0);
        Console.WriteLine(Invariant($"with 20% more combat power: {winShare:0%} wins"));
    }

    private static double GetWinShare(Battle[] battles, string id)
    {
        // A unit in both squads counts once as a winner and once as a loser, which pulls its share
        // towards 50%. A unit that was never drawn gets 0%.
        var results = battles.SelectMany(battle => battle.Sides.Where(side => side.Squad.Any(unit => unit.Id == id)));
        return results.Select(side => side.IsWin ? 1.0 : 0).DefaultIfEmpty().Average();
    }

    private Battle[] Fight(float advantage)
    {
        var random = new RandomSource(seed);
        var pairs = Enumerable.Range(0, Pairs).Select(_ => DrawPair(advantage, random)).ToArray();
        var battles = new Battle[Pairs * 2];
        Parallel.For(0, battles.Length, i =>
        {
            // Battles 6 and 7 both use pair 3, with the stronger squad first in 6 and second in 7.
            // If the first side wins battle 7, IsStrongerWin is true == false, so the weaker squad
            // has won.
            var (stronger, weaker) = pairs[i / 2];
            var (first, second) = i % 2 == 0 ? (stronger, weaker) : (weaker, stronger);
            var result = Duel.Fight(seed + i, first, second, log);
            battles[i] = new Battle(
                stronger, weaker, result.IsWin == (i % 2 == 0), result.IsWin, result.Seconds, result.Standstill);
        });
        return battles;
    }

    private (UpgradedUnitData[] Stronger, UpgradedUnitData[] Weaker) DrawPair(float advantage, RandomSource random)
    {
        while (true)
        {
            var power = random.Range(600, 1100);
            // For a power of 800 and an advantage of 1.2, the squads get 960 to 969 and 800 to
            // 808. If either draw fails, both start again with a new power.
            if (duelists.Draw((int)(power * advantage), random) is { } stronger && duelists.Draw(power, random) is { } weaker)
                return (stronger, weaker);
        }
    }

    private sealed record Battle(
        UpgradedUnitData[] Stronger, UpgradedUnitData[] Weaker, bool IsStrongerWin, bool IsFirstWin, float Seconds,
        float Standstill)
    {
        public (UpgradedUnitData[] Squad, bool IsWin)[] Sides => [(Stronger, IsStrongerWin), (Weaker, !IsStrongerWin)];
    }
}

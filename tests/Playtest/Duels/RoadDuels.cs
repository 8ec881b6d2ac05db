using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Storage.Configs;
using static System.FormattableString;

namespace Skirmish.Playtest.Duels;

/// <summary>
/// Lets random squads fight each configured level of the auto-battle at the level's own combat power, with units as rare as a
/// player has by then. An enemy squad that wins more than half of its battles is stronger than its power says.
/// </summary>
internal sealed class RoadDuels(Duelists duelists, Log log, int seed)
{
    /// <summary>The combat power of a new player's squad when the mode opens.</summary>
    private const int MinPlayerPower = 620;

    private const int Battles = 200, LevelsPerRarity = 7;

    public void Print(EnemiesSequenceConfig road)
    {
        foreach (var (index, level) in road.Levels.Index())
        {
            var enemies = duelists.Raise([.. level.UnitIds.OfType<string>()], level.CombatPower);
            var rarity = (RareType)Math.Min((int)RareType.Relic, (int)RareType.Uncommon + index / LevelsPerRarity);
            var power = Math.Max(MinPlayerPower, duelists.GetPower(enemies));
            var results = new DuelResult[Battles];
            Parallel.For(0, Battles, i =>
                results[i] = Duel.Fight(seed + i, DrawPlayer(power, rarity, seed + i), enemies, log));
            var seconds = results.Select(result => result.Seconds).Order().ToArray();
            Console.WriteLine(Invariant($"level {index + 1,2}: power {duelists.GetPower(enemies),4}, ")
                + Invariant($"enemies win {results.Average(result => result.IsWin ? 0.0 : 1),4:0%}, ")
                + Invariant($"{seconds[0]:0} to {seconds[^1]:0} s, median {seconds[Battles / 2]:0}  ")
                + string.Join(' ', enemies.Select(unit => $"{unit.Id} {unit.Level}")));
        }
    }

    private UpgradedUnitData[] DrawPlayer(int power, RareType maxRarity, int battle)
    {
        var random = new RandomSource(battle);
        for (var tries = 0; tries < 1000; tries++)
            if (duelists.Draw(power, random, maxRarity) is { } squad) return squad;
        throw new InvalidOperationException($"No squad up to {maxRarity} has the combat power {power}.");
    }
}

/*
 * Fights auto-battle squads outside the normal game, in a mode picked by the options. Run opens a
 * host and builds the duelists, then tries the matrix first, the road second and a duel of two
 * given squads last. With a days file, the road is replayed from recorded units. Only the duel
 * checks the squads: a bad one is reported on the error stream and makes Run return false. Print
 * fights and describes one duel.
 */
using Skirmish.AutoBattle;
using Skirmish.Data.Units;
using Skirmish.Playtest.Duels;
using Skirmish.Storage.Configs;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>Fights two squads of the auto-battle, and prints what each unit did.</summary>
internal sealed class DuelCommand(Options options)
{
    /// <summary>
    /// Both squads fight at level 1 when the options name no levels.
    /// </summary>
    private static readonly int[] defaultLevels = [1, 1];

    public bool Run()
    {
        // Pictures need the host that DuelPictures opens.
        using var host =
            options.Shots == null ? new Host(Skirmish.Program.Options with { Start = null }) : DuelPictures.OpenHost();
        var duelists = new Duelists();
        if (options.IsMatrix)
        {
            new DuelMatrix(duelists, host.Log, options.Seed).Print();
            return true;
        }
        if (options.IsRoad)
        {
            var road = new ConfigServiceFactory().Create().GetOrDefault<RoadSection>("autobattler")!.SequenceConfig;
            if (options.DaysFile is { } file) new RoadReplay(duelists, host.Log, road, options.Seed).Print(file);
            else new RoadDuels(duelists, host.Log, options.Seed).Print(road);
            return true;
        }
        // Checked before duelists.Get looks up any of these ids.
        var unknown = options.Squads.SelectMany(squad => squad).Except(duelists.Ids).ToArray();
        if (unknown.Length > 0) Console.Error.WriteLine($"There is no unit {string.Join(", ", unknown)}.");
        else if (options.Squads.Any(squad => squad.Length > Duelists.SquadSize))
            Console.Error.WriteLine($"A squad has at most {Duelists.SquadSize} units.");
        else
        {
            var levels = options.Levels ?? defaultLevels;
            // Zip pairs each squad with the level at the same position and stops at the shorter
            // list, so both need two entries for squads[0] and squads[1] below.
            var squads = options.Squads
                .Zip(levels, (ids, level) => ids.Select(id => duelists.Get(id, level)).ToArray()).ToArray();
            Console.WriteLine($"Combat power {duelists.GetPower(squads[0])} against {duelists.GetPower(squads[1])}");
            // Seed 5 with 3 runs fights seeds 5, 6 and 7, so a single duel can be repeated by its
            // printed seed.
            for (var i = 0; i < options.Runs; i++) Print(options.Seed + i, squads[0], squads[1], host);
            return true;
        }
        return false;
    }

    private void Print(int seed, UpgradedUnitData[] player, UpgradedUnitData[] enemy, Host host)
    {
        // A folder for each seed keeps the runs' pictures apart.
        var pictures = options.Shots == null ? null : new DuelPictures(host, Path.Combine(options.Shots, $"duel-{seed}"));
        var result = Duel.Fight(seed, player, enemy, host.Log, pictures);
        var winner = result.IsWin ? "first" : "second";
        Console.WriteLine(Invariant($"seed {seed}: {winner} squad wins after {result.Seconds:0.0} s"));
        foreach (var (unit, record) in result.Units)
            Console.WriteLine(Invariant($"  {unit.Group + 1} {unit.Id,-11} attacks {record.AttackDamage,6:0}  ")
                + Invariant($"abilities {record.AbilityDamage,6:0} ({record.Abilities})  healing {record.Healing,5:0}  ")
                + Invariant($"taken {record.Taken,6:0}  ")
                + (record.DeathTime is { } time ? Invariant($"died at {time:0.0} s") : Invariant($"health {unit.Health:0}")));
    }

    /// <summary>The part of the section that needs no other service to read.</summary>
    private sealed record RoadSection(EnemiesSequenceConfig SequenceConfig);
}

/*
 * Runs one simulated battle to its end and sums up what each unit did in it. Fight sets up the
 * duel and steps it until the simulation reports that it is over, while battle events update one
 * DuelRecord per unit. The result hands out those same records, keyed by the simulation's units,
 * so callers can also read the units' final state.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;

namespace Skirmish.Playtest.Duels;

/// <summary>One auto-battle, in which both sides use their abilities by themselves.</summary>
internal sealed class Duel
{
    private readonly EcsManager battle;
    private readonly Dictionary<UnitWrapper, DuelRecord> records = [];

    private Duel(long seed, UpgradedUnitData[][] squads, Log log)
    {
        battle = new EcsManager(seed, log);
        // The order affects the result. In the game, the enemy comes first.
        for (var group = 1; group >= 0; group--)
        {
            battle.PlaceSquad(group, squads[group]);
            battle.SetAutoUse(group, true);
        }
        // The records must exist before the first step, because Record looks units up by key and
        // throws for one that has no entry.
        foreach (var unit in battle.Units) records.Add(unit, new DuelRecord());
        battle.Events.Subscribe(Record);
    }

    public static DuelResult Fight(
        long seed, UpgradedUnitData[] player, UpgradedUnitData[] enemy, Log log, DuelPictures? pictures = null)
    {
        var duel = new Duel(seed, [player, enemy], log);
        var standstill = new StandstillTimer(duel.battle);
        while (duel.battle.Step())
        {
            standstill.Update();
            pictures?.Update(duel.battle);
        }
        // Only a Result of true is a win for the player, group 0; any other outcome counts as a
        // loss.
        return new DuelResult(duel.battle.Result == true, duel.battle.Time, standstill.Longest, duel.records);
    }

    private void Record(BattleEvent battleEvent)
    {
        var (source, target) = (battleEvent.Source == null ? null : records[battleEvent.Source], records[battleEvent.Target]);
        switch (battleEvent.Type)
        {
            case BattleEventType.Hit:
                target.Taken += battleEvent.Value;
                // A hit without a source still counts as damage taken, but no unit is credited
                // with it.
                if (source == null) break;
                if (battleEvent.IsAbility) source.AbilityDamage += battleEvent.Value;
                else source.AttackDamage += battleEvent.Value;
                break;
            case BattleEventType.Heal: if (source != null) source.Healing += battleEvent.Value; break;
            // The use is counted for the event's target, not for its source.
            case BattleEventType.AbilityUsed: target.Abilities++; break;
            case BattleEventType.Death: target.DeathTime = battle.Time; break;
        }
    }
}

internal sealed class DuelRecord
{
    public float AttackDamage { get; set; }
    public float AbilityDamage { get; set; }
    public float Healing { get; set; }
    public float Taken { get; set; }
    public int Abilities { get; set; }

    /// <summary>Seconds of battle, or null for a survivor.</summary>
    public float? DeathTime { get; set; }
}

/// <param name="Standstill">The longest time in seconds that a unit stood still without being able to attack.</param>
internal sealed record DuelResult(
    bool IsWin, float Seconds, float Standstill, IReadOnlyDictionary<UnitWrapper, DuelRecord> Units);

using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Bench;

/// <summary>The simulation of the auto-battle without views. No unit dies, so the load stays the same.</summary>
internal static class AutoBattleBenchmark
{
    private const int StepsPerSecond = 60;

    /// <summary>Seconds for 30 s of battle between two full squads.</summary>
    public static double MeasureBattle()
    {
        var battle = CreateBattle(5);
        return Measure.Seconds(() => Step(battle, 30 * StepsPerSecond));
    }

    /// <summary>Seconds for a step of 24 against 24 units, averaged over 10 s.</summary>
    public static double MeasureLargeStep()
    {
        const int steps = 10 * StepsPerSecond;
        var battle = CreateBattle(24);
        return Measure.Seconds(() => Step(battle, steps)) / steps;
    }

    /// <summary>The garbage of 30 s of battle, in bytes, without the steps in which a unit fires or uses an ability.</summary>
    public static double MeasureGarbage()
    {
        var battle = CreateBattle(5);
        var garbage = 0L;
        var hasSpawn = false;
        // The buffers grow first.
        Step(battle, 30 * StepsPerSecond);
        using var subscription = battle.Events.Subscribe(battleEvent =>
            hasSpawn |= battleEvent.Type is BattleEventType.ProjectileFired or BattleEventType.AbilityUsed);
        for (var i = 0; i < 30 * StepsPerSecond; i++)
        {
            hasSpawn = false;
            var before = GC.GetAllocatedBytesForCurrentThread();
            battle.Step();
            if (!hasSpawn) garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return garbage;
    }

    private static void Step(EcsManager battle, int steps)
    {
        for (var i = 0; i < steps; i++) battle.Step();
    }

    private static EcsManager CreateBattle(int unitsPerSide)
    {
        using var host = new Host(Skirmish.Program.Options with { Start = null });
        var units = host.Assets.Get<UnitsWrapper>("config/units").Units;
        var battle = new EcsManager(seed: 1, host.Log);
        for (var group = 0; group < 2; group++)
        {
            for (var i = 0; i < unitsPerSide; i++)
            {
                var place = new Vector3(i % 6 * 2 - 5, 0, (i / 6 * 2 + 1.5f) * (group == 0 ? 1 : -1));
                battle.CreateUnit(MakeDurable(units[i * 5 % units.Length]), group, place);
            }
            battle.SetAutoUse(group, true);
        }
        return battle;
    }

    private static UpgradedUnitData MakeDurable(UnitData unit)
    {
        var upgraded = unit.GetUpgradedUnit(null, 1);
        var stats = upgraded.AutoBattlerParameters;
        return upgraded with
        {
            AutoBattlerParameters = new UnitParameters(
                stats.DamageCoefficient, stats.AttackSpeed, stats.MovementSpeed, stats.AttackRange,
                new UnitParameter(false, 1e6f)),
        };
    }
}

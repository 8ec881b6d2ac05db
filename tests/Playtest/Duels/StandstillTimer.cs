using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Attacks;

namespace Skirmish.Playtest.Duels;

/// <summary>Measures how long the units of an auto-battle stand still without being able to attack.</summary>
public sealed class StandstillTimer
{
    /// <summary>A unit that cannot pass moves to and fro within this distance.</summary>
    private const float MinDistance = 0.3f;

    private readonly EcsManager battle;
    private readonly Dictionary<UnitWrapper, (Vector3 Place, float Time)> starts = [];

    /// <param name="battle">With all its units.</param>
    public StandstillTimer(EcsManager battle)
    {
        this.battle = battle;
        foreach (var unit in battle.Units) starts.Add(unit, (unit.Pose.Position, 0));
    }

    /// <summary>The longest standstill in seconds.</summary>
    public float Longest { get; private set; }

    /// <summary>Call after each step.</summary>
    public void Update()
    {
        var readyToAttack = battle.World.GetPool<ReadyToAttackComponent>();
        foreach (var unit in battle.Units)
        {
            if (!unit.IsAlive) continue;
            var place = unit.Pose.Position;
            var start = starts[unit];
            if (readyToAttack.Has(unit.Entity.Id) || Vector3.Distance(place, start.Place) > MinDistance)
                starts[unit] = (place, battle.Time);
            else
                Longest = Math.Max(Longest, battle.Time - start.Time);
        }
    }
}

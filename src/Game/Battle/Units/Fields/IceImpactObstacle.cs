using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.Fields;

/// <summary>Slows the ground units in it. Adjacent fields slow a unit only once.</summary>
public sealed class IceImpactObstacle : BaseImpactObstacle
{
    private static readonly HostLocal<Dictionary<Unit, (IcePassiveEffect Effect, int SpawnId)>> effects = new(() => []);

    public float speedMultiplier = 0.5f;

    protected override void Impact(Unit unit)
    {
        if (unit.Movement is not IMutableMovement movement) return;
        if (effects.Value.TryGetValue(unit, out var slowed) && slowed.SpawnId == unit.SpawnId) slowed.Effect.Disable();
        else
        {
            slowed = (new IcePassiveEffect(movement, speedMultiplier, new PassiveEffectViewData()), unit.SpawnId);
            effects.Value[unit] = slowed;
        }

        // Applied again in every step. Otherwise, a unit whose boost ends on the ice would stand there for ever.
        slowed.Effect.Apply();
    }

    // A unit that the pool has reused already has its normal speed.
    protected override void Stop(Unit unit)
    {
        if (effects.Value.Remove(unit, out var slowed) && slowed.SpawnId == unit.SpawnId) slowed.Effect.Disable();
    }
}

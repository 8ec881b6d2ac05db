/*
 * Keeps a record of the ground units inside a trigger and tells the subclass when to affect or
 * release them. Each stay contact leads to Impact for a living unit and to Stop for a dead one.
 * Leaving the trigger, or disabling the field, calls Stop for units still on record.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.Fields;

/// <summary>A field that affects the ground units in it.</summary>
public abstract class BaseImpactObstacle : BaseHexEntity
{
    public Collider trigger = null!;

    private readonly Dictionary<SceneObject, Unit> units = [];

    /// <summary>Called in every fixed step for each living ground unit in the field.</summary>
    protected abstract void Impact(Unit unit);

    /// <summary>
    /// Can run repeatedly for one unit, because a dead unit stays on record, so an override must
    /// tolerate units it no longer affects.
    /// </summary>
    protected abstract void Stop(Unit unit);

    protected override void OnEnabled()
    {
        trigger.Stayed.Subscribe(OnStay).UntilDisabled(this);
        trigger.Exited.Subscribe(OnExit).UntilDisabled(this);
    }

    protected override void OnDisabled()
    {
        foreach (var unit in units.Values) Stop(unit);
        units.Clear();
    }

    private void OnStay(Collider other)
    {
        if (other.Object.Layer != CoreConstants.UNIT_LAYER || !trigger.Bounds.Contains(other.Transform.Position)) return;
        if (other.GetComponent<Unit>() is not { Passable.Type: PassableType.Ground } unit) return;
        units[other.Object] = unit;
        if (unit.IsAlive) Impact(unit);
        else Stop(unit);
    }

    private void OnExit(Collider other)
    {
        if (units.Remove(other.Object, out var unit)) Stop(unit);
    }
}

using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Answers where the target of a unit is.</summary>
internal sealed class TargetReader(World world)
{
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    /// <summary>Returns false if the target has died.</summary>
    public bool TryGetWay(int unit, out Vector3 way)
    {
        way = default;
        if (!world.TryUnpack(targets.Get(unit).Entity, out var target)) return false;
        way = transforms.Get(target).Position - transforms.Get(unit).Position;
        return true;
    }

    /// <summary>Whether the attack range of a unit reaches that far. A unit without attributes reaches everything.</summary>
    public bool IsInRange(int unit, Vector3 way) =>
        !attributes.Has(unit) || way.Length() <= attributes.Get(unit).GetAttribute(AttributeType.AttackRange);

    /// <summary>Returns the way to the target only if the target is in attack range.</summary>
    public bool TryGetWayInRange(int unit, out Vector3 way) => TryGetWay(unit, out way) && IsInRange(unit, way);
}

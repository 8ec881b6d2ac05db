using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Reads the position of a unit's target relative to the unit.</summary>
internal sealed class TargetReader(World world)
{
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    /// <summary>Returns false if the target has died.</summary>
    public bool TryGetOffset(int unit, out Vector3 offset)
    {
        offset = default;
        if (!world.TryUnpack(targets.Get(unit).Entity, out var target)) return false;
        offset = transforms.Get(target).Position - transforms.Get(unit).Position;
        return true;
    }

    /// <summary>Whether the attack range of a unit reaches that far. A unit without attributes reaches everything.</summary>
    public bool IsInRange(int unit, Vector3 offset) =>
        !attributes.Has(unit) || offset.Length() <= attributes.Get(unit).GetAttribute(AttributeType.AttackRange);

    /// <summary>Returns false if the target has died.</summary>
    public bool IsTargetInRange(int unit) => TryGetOffset(unit, out var offset) && IsInRange(unit, offset);
}

using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Takes the first units of an order that all validators accept. Equal units keep their order in the world.</summary>
internal abstract class SortedTargetsFinder(World world, ITargetValidator[] validators) : ITargetsFinder
{
    private readonly Filter units = world.With<GroupComponent>().ToFilter();

    // A heap does not keep the order of equal units, so the index does.
    private readonly PriorityQueue<int, (float Order, int Index)> candidates = new();

    public void Find(in AbilityApplication application, int source, int acting, List<int> targets)
    {
        targets.Clear();
        var ability = application.Use.Ability;
        if (ability.TargetType == TargetType.None) return;
        if ((ability.TargetType & TargetType.Self) != 0) targets.Add(source);
        candidates.Clear();
        foreach (var entity in units)
        {
            if (!CanApply(entity, source, acting, application)) continue;
            var order = GetOrder(ability, acting, entity);
            candidates.Enqueue(entity, (ability.IsDescending ? -order : order, candidates.Count));
        }
        while (targets.Count < Math.Max(ability.CountTargets, 1) && candidates.Count > 0) targets.Add(candidates.Dequeue());
    }

    /// <summary>The unit with the lowest value is the first target.</summary>
    protected abstract float GetOrder(InternalAbility ability, int acting, int entity);

    private bool CanApply(int entity, int source, int acting, in AbilityApplication application)
    {
        foreach (var validator in validators)
            if (!validator.CanApply(entity, source, acting, application)) return false;
        return true;
    }
}

/// <summary>The nearest units first.</summary>
internal sealed class DistanceTargetsFinder(World world, ITargetValidator[] validators) : SortedTargetsFinder(world, validators)
{
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    protected override float GetOrder(InternalAbility ability, int acting, int entity) =>
        Vector3.Distance(transforms.Get(acting).Position, transforms.Get(entity).Position);
}

/// <summary>The units with the lowest value of an attribute first.</summary>
internal sealed class AttributeTargetsFinder(World world, ITargetValidator[] validators) : SortedTargetsFinder(world, validators)
{
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    protected override float GetOrder(InternalAbility ability, int acting, int entity) =>
        ability.SortingAttributeTargetType == AttributeTargetType.Base
            ? attributes.Get(entity)[ability.SortingAttributeType].Primary
            : attributes.Get(entity).GetAttribute(ability.SortingAttributeType);
}

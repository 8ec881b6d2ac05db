using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Takes the first units of an order that all validators accept. Equal units keep their order in the world.</summary>
internal abstract class SortedTargetsFinder(World world, ITargetValidator[] validators) : ITargetsFinder
{
    private readonly Filter units = world.With<GroupComponent>().ToFilter();
    private readonly List<(int Entity, float Order)> candidates = [];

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
            candidates.Add((entity, ability.IsDescending ? -order : order));
        }
        while (targets.Count < Math.Max(ability.CountTargets, 1) && candidates.Count > 0) targets.Add(TakeFirst());
    }

    /// <summary>The unit with the lowest value is the first target.</summary>
    protected abstract float GetOrder(InternalAbility ability, int acting, int entity);

    private bool CanApply(int entity, int source, int acting, in AbilityApplication application)
    {
        foreach (var validator in validators)
            if (!validator.CanApply(entity, source, acting, application)) return false;
        return true;
    }

    private int TakeFirst()
    {
        var first = 0;
        for (var i = 1; i < candidates.Count; i++)
            if (candidates[i].Order < candidates[first].Order) first = i;
        var entity = candidates[first].Entity;
        candidates.RemoveAt(first);
        return entity;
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

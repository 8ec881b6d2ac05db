/*
 * Picks the targets for an ability that has no fixed ones. Find puts the candidates into a
 * priority queue, takes them out in order and keeps those that pass the validators until its slots
 * are full. The subclasses decide who is a candidate through the filter they pass on, and the
 * order through CreateComparer: one goes by distance, the other by an attribute.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Takes the first candidates of an order that all validators accept.</summary>
internal abstract class SortedTargetsFinder(Filter candidates, ITargetValidator[] validators) : ITargetsFinder
{
    public int[] Find(in InternalAbility ability, int source, int application)
    {
        if (ability.TargetType == TargetType.None) return [];
        // A count of 0 is treated as 1. With three slots, Self and one accepted ally, the result
        // is the source, the ally and -1.
        var targets = new int[Math.Max(ability.CountTargets, 1)];
        var count = 0;
        Array.Fill(targets, -1);
        // The source takes up a slot and is neither sorted nor validated. If it is the only slot,
        // the search is skipped.
        if (ability.TargetType.HasFlag(TargetType.Self)) targets[count++] = source;
        if (count == targets.Length) return targets;
        var queue = new PriorityQueue<int>(CreateComparer(ability, source, application));
        // Candidates are queued unchecked, and validators are asked only as they come out, so none
        // are checked once the slots are full. The comparers do not break ties; the fixed order of
        // the queue does.
        foreach (var entity in candidates) queue.Enqueue(entity);
        while (!queue.IsEmpty && count < targets.Length)
        {
            var entity = queue.Dequeue();
            if (CanApply(entity, source, application, ability)) targets[count++] = entity;
        }
        return targets;
    }

    protected abstract IComparer<int> CreateComparer(in InternalAbility ability, int source, int application);

    private bool CanApply(int entity, int source, int application, in InternalAbility ability)
    {
        foreach (var validator in validators)
            if (!validator.CanApply(entity, source, application, ability)) return false;
        return true;
    }
}

/// <summary>Sorts the candidates by distance, nearest first.</summary>
internal sealed class DistanceTargetsFinder(World world, ITargetValidator[] validators)
    : SortedTargetsFinder(world.With<GroupComponent>().ToFilter(), validators)
{
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ActingEntityReader actingEntities = new(world);

    /// <summary>
    /// Measures from the acting entity, which can differ from the source, as in nested abilities.
    /// </summary>
    protected override IComparer<int> CreateComparer(in InternalAbility ability, int source, int application) =>
        new DistanceComparer(transforms.Get(actingEntities.Get(source, application)), transforms, ability.IsDescending);

    private sealed class DistanceComparer(
        TransformComponent center, ComponentPool<TransformComponent> transforms, bool isDescending) : IComparer<int>
    {
        public int Compare(int x, int y)
        {
            var order = GetDistance(x).CompareTo(GetDistance(y));
            // Distances of 2 and 5 compare as less, so the nearer unit comes out first; negated,
            // the farther one does.
            return isDescending ? -order : order;
        }

        private float GetDistance(int entity) => Vector3.Distance(center.Position, transforms.Get(entity).Position);
    }
}

/// <summary>Sorts the candidates by an attribute, lowest value first.</summary>
internal sealed class AttributeTargetsFinder(World world, ITargetValidator[] validators)
    : SortedTargetsFinder(world.With<AttributesComponent>().With<GroupComponent>().ToFilter(), validators)
{
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    protected override IComparer<int> CreateComparer(in InternalAbility ability, int source, int application) =>
        new AttributeComparer(
            ability.SortingAttributeType, ability.SortingAttributeTargetType, attributes, ability.IsDescending);

    private sealed class AttributeComparer(
        AttributeType attributeType, AttributeTargetType targetType, ComponentPool<AttributesComponent> attributes,
        bool isDescending) : IComparer<int>
    {
        public int Compare(int x, int y)
        {
            var order = GetValue(x).CompareTo(GetValue(y));
            return isDescending ? -order : order;
        }

        /// <summary>
        /// Only Base and Current can be sorted by. AbilityRules reports Modifier as a fault, and
        /// here it would throw during the search.
        /// </summary>
        private float GetValue(int entity) => targetType switch
        {
            AttributeTargetType.Base => attributes.Get(entity).Primary[(int)attributeType].Value,
            AttributeTargetType.Current => attributes.Get(entity).GetAttribute(attributeType),
            _ => throw new ArgumentOutOfRangeException(nameof(entity), targetType, null),
        };
    }
}

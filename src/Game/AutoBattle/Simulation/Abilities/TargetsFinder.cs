/*
 * Fills the caller's list with the targets of one ability application. Find first settles the
 * cases that need no search, namely a fixed target and an ability without targets, then lets
 * FindCandidates gather the units that pass the side, exclusion and scope checks. TakeFirst then
 * moves the best of them to the result, one by one, until the wanted number is reached or no
 * candidate is left. The candidate list is a buffer shared by these methods and refilled by each
 * search.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Chooses the targets of an ability, in its order of preference.</summary>
internal sealed class TargetsFinder(World world)
{
    private readonly Filter units = world.With<GroupComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly List<(int Entity, float Order)> candidates = [];

    /// <param name="acting">The unit around which the targets are searched.</param>
    /// <param name="targets">Receives the result.</param>
    public void Find(in AbilityApplication application, int source, int acting, List<int> targets)
    {
        targets.Clear();
        if (application.AbilityTarget != default)
        {
            // A fixed target that no longer exists leaves the result empty, and no substitute is
            // searched for.
            if (world.TryUnpack(application.AbilityTarget, out var target)) targets.Add(target);
            return;
        }
        var ability = application.Use.Ability;
        if (ability.TargetType == TargetType.None) return;
        // The source counts towards CountTargets: with Self and a count of 3, at most two others
        // follow. A count of 0 is treated as 1.
        if ((ability.TargetType & TargetType.Self) != 0) targets.Add(source);
        FindCandidates(application, source, acting);
        while (targets.Count < Math.Max(ability.CountTargets, 1) && candidates.Count > 0) targets.Add(TakeFirst());
    }

    private void FindCandidates(in AbilityApplication application, int source, int acting)
    {
        candidates.Clear();
        var ability = application.Use.Ability;
        foreach (var entity in units)
        {
            // The source is skipped here because Find has already added it if Self is set, so it
            // can't appear twice. Sides are judged by the group stored in the application.
            if (entity == source || !IsRightSide(ability.TargetType, groups.Get(entity).Value == application.Use.Group)) continue;
            if (world.Pack(entity) == application.ExcludeTarget || !IsInScope(application.Use, acting, entity)) continue;
            // The lowest order is taken first, so a descending sort negates the value: 80 and 50
            // become -80 and -50, and the unit with 80 wins.
            var order = ability.SortingType == SortingType.Distance ? GetDistance(acting, entity) : GetAttribute(ability, entity);
            candidates.Add((entity, ability.IsDescending ? -order : order));
        }
    }

    private static bool IsRightSide(TargetType type, bool isAlly) =>
        (type & (isAlly ? TargetType.Enemy : TargetType.Ally)) == 0;

    private bool IsInScope(in AbilitySourceEntityComponent use, int acting, int entity) => use.Ability.ScopeType switch
    {
        ScopeType.Target => world.Pack(entity) == use.Target,
        ScopeType.Radius => GetDistance(acting, entity) <= use.Ability.Radius,
        _ => true,
    };

    private float GetDistance(int acting, int entity) =>
        Vector3.Distance(transforms.Get(acting).Position, transforms.Get(entity).Position);

    private float GetAttribute(InternalAbility ability, int entity) =>
        ability.SortingAttributeTargetType == AttributeTargetType.Base
            ? attributes.Get(entity)[ability.SortingAttributeType].Primary
            : attributes.Get(entity).GetAttribute(ability.SortingAttributeType);

    /// <summary>
    /// The strict comparison lets the earlier candidate win a tie, and RemoveAt keeps the rest in
    /// their order.
    /// </summary>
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

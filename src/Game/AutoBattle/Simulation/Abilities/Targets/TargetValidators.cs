/*
 * Checks one entity at a time against the targeting rules of an ability, with one validator for
 * each rule: not the source, the right side, not excluded, within scope. What differs between two
 * uses of the same ability is read from components on the application entity, while the ability
 * itself supplies the side, the scope and the radius. ScopeValidator measures its radius from the
 * entity that ActingEntityReader returns, which need not be the source.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Decides whether an entity can be a target of an ability.</summary>
internal interface ITargetValidator
{
    bool CanApply(int entity, int source, int application, in InternalAbility ability);
}

/// <summary>Returns the entity around which the targets of an application are searched.</summary>
internal sealed class ActingEntityReader(World world)
{
    private readonly ComponentPool<UseAbilityFromEntity> actingEntities = world.GetPool<UseAbilityFromEntity>();

    /// <summary>
    /// Falls back to the source both when the application names no acting entity and when the named
    /// one can no longer be unpacked.
    /// </summary>
    public int Get(int source, int application) =>
        actingEntities.Has(application) && world.TryUnpack(actingEntities.Get(application).Value, out var entity)
            ? entity
            : source;
}

internal sealed class SourceEntityValidator : ITargetValidator
{
    public bool CanApply(int entity, int source, int application, in InternalAbility ability) => entity != source;
}

internal sealed class GroupValidator(World world) : ITargetValidator
{
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<AbilitySourceEntityComponent> sources = world.GetPool<AbilitySourceEntityComponent>();

    public bool CanApply(int entity, int source, int application, in InternalAbility ability)
    {
        // The side flags work by exclusion. With TargetType Ally, an enemy is rejected because the
        // Ally flag is set, and an ally passes because the Enemy flag is not. With neither flag,
        // both sides pass.
        var isAlly = groups.Get(entity) == sources.Get(application).Group;
        return !ability.TargetType.HasFlag(isAlly ? TargetType.Enemy : TargetType.Ally);
    }
}

internal sealed class ExcludeValidator(World world) : ITargetValidator
{
    private readonly ComponentPool<ExcludeTarget> excludedTargets = world.GetPool<ExcludeTarget>();

    public bool CanApply(int entity, int source, int application, in InternalAbility ability) =>
        !excludedTargets.Has(application) || !excludedTargets.Get(application).Targets.Contains(world.Pack(entity));
}

internal sealed class ScopeValidator(World world) : ITargetValidator
{
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<AbilitySourceEntityComponent> sources = world.GetPool<AbilitySourceEntityComponent>();
    private readonly ActingEntityReader actingEntities = new(world);

    /// <summary>
    /// The radius is inclusive, so an entity at distance 5 passes a radius of 5. A scope type
    /// without a case of its own throws.
    /// </summary>
    public bool CanApply(int entity, int source, int application, in InternalAbility ability) => ability.ScopeType switch
    {
        ScopeType.Target => world.Pack(entity) == sources.Get(application).Target.Entity,
        ScopeType.Global => true,
        ScopeType.Radius => ability.Radius >= Vector3.Distance(
            transforms.Get(actingEntities.Get(source, application)).Position, transforms.Get(entity).Position),
        _ => throw new ArgumentOutOfRangeException(nameof(ability), ability.ScopeType, null),
    };
}

using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Decides whether a unit can be a target of an ability.</summary>
internal interface ITargetValidator
{
    /// <param name="acting">The unit around which the targets are searched.</param>
    bool CanApply(int entity, int source, int acting, in AbilityApplication application);
}

internal sealed class SourceEntityValidator : ITargetValidator
{
    public bool CanApply(int entity, int source, int acting, in AbilityApplication application) => entity != source;
}

internal sealed class GroupValidator(World world) : ITargetValidator
{
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();

    public bool CanApply(int entity, int source, int acting, in AbilityApplication application)
    {
        var isAlly = groups.Get(entity).Value == application.Use.Group;
        return (application.Use.Ability.TargetType & (isAlly ? TargetType.Enemy : TargetType.Ally)) == 0;
    }
}

internal sealed class ExcludeValidator(World world) : ITargetValidator
{
    public bool CanApply(int entity, int source, int acting, in AbilityApplication application) =>
        world.Pack(entity) != application.ExcludeTarget;
}

internal sealed class ScopeValidator(World world) : ITargetValidator
{
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public bool CanApply(int entity, int source, int acting, in AbilityApplication application) =>
        application.Use.Ability.ScopeType switch
        {
            ScopeType.Target => world.Pack(entity) == application.Use.Target,
            ScopeType.Radius => Vector3.Distance(transforms.Get(acting).Position, transforms.Get(entity).Position)
                <= application.Use.Ability.Radius,
            _ => true,
        };
}

using Skirmish.AutoBattle.Simulation.Abilities.Targets;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>
/// Applies the abilities in use to their targets. Nested and repeated uses become applications of their own, which begin in the
/// next step.
/// </summary>
internal sealed class AbilitySystem(EcsSharedData battle) : ISystem
{
    private readonly World world = battle.World;
    private readonly ProjectileFactory projectiles = new(battle);
    private readonly EffectRequestHandler<AttributeModifyRequestComponent> effects = new(battle.World);
    private readonly Dictionary<SortingType, ITargetsFinder> targetFinders = CreateTargetFinders(battle.World);
    private readonly AbilityViews views = new(battle);
    private readonly Filter entities = battle.World.With<AbilityApplication>().ToFilter();
    private readonly ComponentPool<AbilityApplication> applications = battle.World.GetPool<AbilityApplication>();
    private readonly ComponentPool<AbilitySourceEntityComponent> carried = battle.World.GetPool<AbilitySourceEntityComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();
    private readonly List<int> targets = [];

    public void Run()
    {
        foreach (var entity in entities)
            if (!Continue(ref applications.Get(entity))) world.DeleteEntity(entity);
    }

    private static Dictionary<SortingType, ITargetsFinder> CreateTargetFinders(World world)
    {
        ITargetValidator[] validators =
            [new SourceEntityValidator(), new GroupValidator(world), new ExcludeValidator(world), new ScopeValidator(world)];
        return new Dictionary<SortingType, ITargetsFinder>
        {
            [SortingType.Distance] = new ConcreteTargetsFinder(world, new DistanceTargetsFinder(world, validators)),
            [SortingType.Attribute] = new ConcreteTargetsFinder(world, new AttributeTargetsFinder(world, validators)),
        };
    }

    /// <summary>Returns false when the application has ended.</summary>
    private bool Continue(ref AbilityApplication application)
    {
        if (!world.TryUnpack(application.Use.Source, out var source)) return false;
        var ability = application.Use.Ability;
        application.AbilityApplyIntervalRemainingTime -= EcsSharedData.StepDuration;
        var mustWait = application.AbilityApplyIntervalRemainingTime > 0;
        if (application.CountAbilityUsed > 0 || !mustWait) application.Duration -= EcsSharedData.StepDuration;
        if (mustWait) return true;
        if (application.CountUse > 1)
        {
            Split(application);
            return false;
        }
        var acting = world.TryUnpack(application.UseAbilityFromEntity, out var entity) ? entity : source;
        Apply(application, source, acting);
        application.CountAbilityUsed++;
        application.AbilityApplyIntervalRemainingTime = ability.ApplyInterval;
        return application.Duration > 0 && !ability.IsApplyOnce;
    }

    private void Split(in AbilityApplication application)
    {
        for (var i = 0; i < application.CountUse; i++)
            Request(new AbilityApplication(application.Use)
            {
                CountUse = 1,
                AbilityApplyIntervalRemainingTime = application.Use.Ability.UseInterval * i,
            });
    }

    private void Apply(in AbilityApplication application, int source, int acting)
    {
        var ability = application.Use.Ability;
        targetFinders[ability.SortingType].Find(application, source, acting, targets);
        foreach (var target in targets)
        {
            if (application.CountAbilityUsed == 0) views.Play(ability, ApplyViewEffectType.Once, acting, target);
            if (ability.UseType == UseType.Projectile && !application.IsDelivered)
            {
                carried.Add(projectiles.CreateBullet(source, target, ability), application.Use);
                views.Play(ability, ApplyViewEffectType.Projectile, acting, target);
                continue;
            }
            foreach (var effect in ability.Effects) Apply(effect, application, target);
            views.Play(ability, ApplyViewEffectType.None, acting, target);
            foreach (var nested in ability.Abilities) RequestNested(nested, application.Use, target);
        }
        if (application.CountAbilityUsed == 0) views.Play(ability, ApplyViewEffectType.OnceNonTarget, acting, acting);
    }

    private void Apply(Effect effect, in AbilityApplication application, int target)
    {
        var factor = 1f;
        if (effect.HasAttributeModifier)
        {
            var owner = effect.IsSelfAttributes ? application.Use.Attributes : attributes.Get(target);
            var attribute = owner[effect.AttributeModifierType];
            factor = effect.AttributeTargetType == AttributeTargetType.Base ? attribute.Primary : attribute.Current;
        }
        effects.Create(application.Use.Source, world.Pack(target), new AttributeModifyRequestComponent
        {
            TargetType = effect.Target,
            ModifierType = effect.ModifierType,
            Type = effect.AttributeType,
            Value = effect.Intensity * factor,
            Duration = effect.HasDuration ? application.Duration : 0,
            IsAbility = true,
        });
    }

    private void RequestNested(InternalAbility nested, AbilitySourceEntityComponent use, int target)
    {
        var (packed, isForTarget) = (world.Pack(target), nested.ScopeType == ScopeType.Target);
        Request(new AbilityApplication(use with { Ability = nested })
        {
            CountUse = 1,
            UseAbilityFromEntity = packed,
            AbilityTarget = isForTarget ? packed : default,
            ExcludeTarget = isForTarget ? default : packed,
        });
    }

    private void Request(AbilityApplication application) => applications.Add(world.CreateEntity(), application);
}

/*
 * Plays what is seen and heard on a unit when an effect entity asks for it. Each system filters
 * entities that have an EffectComponent and a marker component, unpacks the effect's Target and
 * skips it if that unit is gone. Animation and muzzle particles have systems of their own, while
 * EntityActionSystem takes its marker as a type parameter and leaves the work to an IEntityAction,
 * such as the sounds of one AudioPlace.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

// Units without a view have none of the components that these systems use.

internal sealed class AttackAnimationSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<EffectComponent>().With<AttackEffectRequestComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AnimatorComponent> animators = world.GetPool<AnimatorComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        // The inverse of the attack speed is the time between two attacks: a speed of 4 passes
        // 0.25 to Play.
        foreach (var entity in entities)
            if (world.TryUnpack(effects.Get(entity).Target, out var unit) && animators.Has(unit))
                animators.Get(unit).Value.Play(1 / attributes.Get(unit).GetAttribute(AttributeType.AttackSpeed));
    }
}

internal sealed class AttackEffectSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<EffectComponent>().With<AttackEffectRequestComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AttackEffectComponent> attackEffects = world.GetPool<AttackEffectComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            // Target is the unit that fires, since the particles start at its own muzzle.
            if (!world.TryUnpack(effects.Get(entity).Target, out var unit) || !attackEffects.Has(unit)) continue;
            var (particles, scale) = attackEffects.Get(unit);
            foreach (var template in particles)
                EffectPool.Play(template, world.GetView(unit).muzzle.Transform.Position, scale);
        }
    }
}

/// <summary>Invokes an action for the target of each effect of one kind.</summary>
internal sealed class EntityActionSystem<T> : ISystem where T : struct
{
    private readonly World world;
    private readonly IEntityAction action;
    private readonly Filter entities;
    private readonly ComponentPool<EffectComponent> effects;

    public EntityActionSystem(World world, IEntityAction action)
    {
        this.world = world;
        this.action = action;
        entities = world.With<EffectComponent>().With<T>().ToFilter();
        effects = world.GetPool<EffectComponent>();
        // Runs once, before any Invoke, so that the action can fetch its component pools.
        action.Initialize(world);
    }

    public void Run()
    {
        foreach (var entity in entities)
            if (world.TryUnpack(effects.Get(entity).Target, out var target)) action.Invoke(target);
    }
}

/// <summary>
/// What EntityActionSystem does with a target. Invoke gets an entity that was alive when unpacked,
/// but the action must check for the components it needs.
/// </summary>
internal interface IEntityAction
{
    void Initialize(World world);
    void Invoke(int entity);
}

/// <summary>Plays the sounds of a unit that have this <see cref="AudioPlace"/>.</summary>
internal sealed class AudioEntityAction(AudioPlace audioPlace) : IEntityAction
{
    /// <summary>
    /// Null until Initialize, so Invoke must not come first.
    /// </summary>
    private ComponentPool<AudioContainerComponent> containers = null!;

    public void Initialize(World world) => containers = world.GetPool<AudioContainerComponent>();

    public void Invoke(int entity)
    {
        // A unit without sounds stays silent; if several entries share the place, all of them
        // play.
        if (!containers.Has(entity)) return;
        foreach (var (place, key) in containers.Get(entity).Values)
            if (place == audioPlace) key.Play();
    }
}

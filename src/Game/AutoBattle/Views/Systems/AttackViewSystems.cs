using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

internal abstract class ShotViewSystem(UnitsContainer units) : BattleViewSystem(units, BattleEventType.ProjectileFired)
{
    protected override void Show(in BattleEvent change, UnitBehaviour target) => Fire(change, Units.Units[change.Source!]);

    protected abstract void Fire(in BattleEvent change, UnitBehaviour source);
}

internal sealed class AttackAnimationSystem(UnitsContainer units) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source) => source.recoil.Play();
}

internal sealed class AttackEffectSystem(UnitsContainer units) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source)
    {
        if (source.GetComponent<AttackEffectComponent>() is not { } effect) return;
        foreach (var particles in effect.particles)
            EffectPool.Play(particles, source.muzzle.Transform.Position, effect.scale);
    }
}

/// <summary>Invokes the action for each unit that attacks.</summary>
internal sealed class EntityActionSystem(UnitsContainer units, IEntityAction action) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source)
    {
        if (change.Ability == null) action.Invoke(source);
    }
}

internal interface IEntityAction
{
    void Invoke(UnitBehaviour unit);
}

/// <summary>Plays the unit's sounds with this <see cref="AudioPlace"/>.</summary>
internal sealed class AudioEntityAction(AudioPlace audioPlace) : IEntityAction
{
    public void Invoke(UnitBehaviour unit)
    {
        foreach (var sound in unit.GetComponent<AudioContainerComponent>()?.values ?? [])
            if (sound.Place == audioPlace) sound.Key.Play();
    }
}

/// <summary>Launches the views of projectiles.</summary>
internal sealed class ProjectileViewSystem(
    UnitsContainer units, ProjectileBehaviour abilityShot, AudioKey abilityShotAudio) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source)
    {
        if (change.Ability != null) abilityShotAudio.Play();
        if (Units.Rent(change.Ability == null ? source.shot : abilityShot) is { } view)
            view.Initialize(new BaseEcsObserver.Data(Units.Battle, change.Projectile, () => ViewDestroyAction(view)));
    }

    private void ViewDestroyAction(ProjectileBehaviour view)
    {
        // The end of the battle removes the shots in flight.
        if (Units.Battle.Result == null) EffectPool.Play(view.impact, view.Transform.Position, view.impactScale);
        view.Object.SetActive(false);
    }
}

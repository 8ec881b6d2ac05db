using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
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

internal sealed class AttackEffectSystem(UnitsContainer units, Particles muzzleFlash, float scale) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source) =>
        EffectPool.Play(muzzleFlash, source.muzzle.Transform.Position, scale);
}

/// <summary>Launches the views of projectiles.</summary>
internal sealed class ProjectileViewSystem(
    UnitsContainer units, IReadOnlyDictionary<UnitType, BattleShot> shots, BattleShot abilityShot) : ShotViewSystem(units)
{
    protected override void Fire(in BattleEvent change, UnitBehaviour source)
    {
        var shot = change.Ability == null ? shots[source.Unit.Unit.UnitType] : abilityShot;
        shot.Sound.Play();
        Units.Rent(shot.Template)?.Initialize(Units.Battle, change.Projectile);
    }
}

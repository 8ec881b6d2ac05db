using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>
/// A fighter that launches projectiles. It supports the multi-strike and the explosive strike, but makes no critical, burning or
/// freezing hits.
/// </summary>
public sealed class BulletFighterComponent : FighterComponent
{
    /// <summary>Without a template, a shot hits at once.</summary>
    public ProjectileBehaviour? bulletPrefab;

    public AOEProjectile? aoeProjectilePrefab;

    /// <summary>The muzzles, used in turn for the targets of one shot.</summary>
    public Transform[] startPositions = [];

    private readonly List<IDamageable> targets = [];
    private MultiStrike? multiStrike;
    private ExplosiveStrike? explosiveStrike;

    public override void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        base.Initialize(data, squad, buffs);
        (multiStrike, explosiveStrike) = (data.MultiStrike, data.ExplosiveStrike);
    }

    // Targets and damage are fixed before the turn.
    protected override async Task ShootInternal(IDamageable enemy)
    {
        var isMulti = Roll(multiStrike?.Chance);
        var isExplosive = Roll(explosiveStrike?.Chance);
        var strikes = SeriesStrikes | (isMulti ? Strikes.Multi : 0) | (isExplosive ? Strikes.Explosive : 0);
        targets.Clear();
        if (isMulti) FindTargets(enemy);
        targets.Add(enemy);
        var damage = BaseDamage();
        if (!await fighterView.Shoot(enemy.Transform) || !enemy.IsVulnerable()) return;
        for (var i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsVulnerable()) continue;
            fighterView.Trace(new ShotData(targets[i].Transform, strikes));
            if (CreateProjectile(isExplosive) is { } projectile) Launch(projectile, damage, i);
            else ShootWithoutBullet(targets[i]);
        }
    }

    /// <summary>Adds the enemies around the main target, up to the ability's count.</summary>
    private void FindTargets(IDamageable mainTarget)
    {
        var size = radiusCollider.Bounds.Size;
        foreach (var other in UnitQueries.InSphere(Transform.Position, Math.Max(size.X, Math.Max(size.Y, size.Z)) / 2))
            if (targets.Count < multiStrike?.CountTargets && other != mainTarget && other.Transform != Transform
                && CanEngage(other))
                targets.Add(other);
    }

    private void ShootWithoutBullet(IDamageable enemy) => Hit(enemy, BaseDamage());

    private ProjectileBehaviour? CreateProjectile(bool isExplosive)
    {
        if (!isExplosive || aoeProjectilePrefab == null) return bulletPrefab == null ? null : Rent(bulletPrefab);
        var shell = Rent(aoeProjectilePrefab);
        shell.Radius = explosiveStrike?.Radius ?? 0;
        return shell;
    }

    // The pool is limited; beyond its limit a projectile is used once.
    private static T Rent<T>(T template) where T : ProjectileBehaviour
    {
        if (EffectPool.Rent(template) is not { } projectile) return template.Instantiate();
        (projectile.IsPooled, projectile.attackRule) = (true, template.attackRule);
        return projectile;
    }

    private void Launch(ProjectileBehaviour projectile, IDamage damage, int index)
    {
        projectile.Transform.Position = (startPositions is [] ? Transform : startPositions[index % startPositions.Length])
            .Position;
        projectile.Object.SetActive(true);
        projectile.Initialize(Owner, Observable.Never<Owner>(), this);
        projectile.StartMovement(damage, targets[index], attackRule, isFriendlyFire: false);
    }
}

/*
 * Defines the shots that fighters launch, each as a template that fills an empty projectile with a
 * body, a movement and a model. Get loads such a template by its bare name, so the names that
 * callers pass must match the attribute paths here. Direct movements serve the light shots and
 * missiles, parabolas the shells and rockets.
 */
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Framework.Haptics;
using Skirmish.Templates.Battle.Vfx;

namespace Skirmish.Templates.Battle;

/// <summary>The projectiles of squads, towers and drones. Speeds are in world units per second.</summary>
public static class ProjectileTemplates
{
    /// <summary>
    /// The name has no folder or extension: "Shell" loads "Projectiles/Shell.prefab". T has to fit
    /// the component that the template is written for, such as AOEProjectile for "ExplosiveShell".
    /// </summary>
    public static T Get<T>(string name) where T : ProjectileBehaviour => Host.Current.Assets.Get<T>($"Projectiles/{name}.prefab");

    [Template("Projectiles/Bullet.prefab")]
    private static void Bullet(TargetProjectile shot) => shot.Flies(Shots.Bullet(), new DirectBulletMovement { speed = 14 });

    [Template("Projectiles/Icicle.prefab")]
    private static void Icicle(TargetProjectile shot) => shot.Flies(Shots.Icicle(), new DirectBulletMovement { speed = 10 });

    [Template("Projectiles/Missile.prefab")]
    private static void Missile(TargetProjectile shot) => shot.Flies(Shots.Rocket(), new DirectBulletMovement { speed = 8 });

    [Template("Projectiles/Shell.prefab")]
    private static void Shell(TargetProjectile shot) =>
        shot.Flies(Shots.Shell(), new ParabolaBulletMovement { speed = 7, maxHeight = 0.5f });

    [Template("Projectiles/ExplosiveShell.prefab")]
    private static void ExplosiveShell(AOEProjectile shot) =>
        shot.Explodes(radius: 0.8f).Flies(Shots.Shell(), new ParabolaBulletMovement { speed = 5, maxHeight = 1 });

    /// <summary>The rocket tower's shot, which waits visibly in its launcher.</summary>
    [Template("Projectiles/Rocket.prefab")]
    private static void Rocket(AOEProjectile shot)
    {
        // Only this shot sets a haptic here; the explosion sound comes from Explodes.
        shot.destroyHaptic = HapticPreset.MediumImpact;
        shot.Explodes(radius: 1.1f).With(new ProjectileView { outlineColor = Palette.Outline })
            .Flies(Shots.Rocket().Scaled(3.2f), new ParabolaBulletMovement { speed = 5, maxHeight = 1.6f });
    }

    /// <summary>
    /// Returns nothing, so it has to end the chain, after Explodes and With.
    /// </summary>
    private static void Flies(this ProjectileBehaviour shot, Model model, BaseBulletMovement movement) =>
        shot.With(new Body(), movement).Has(model);

    private static AOEProjectile Explodes(this AOEProjectile shot, float radius)
    {
        shot.destroyAudio = "explosion";
        return shot.With(new SphereCollider { Radius = radius });
    }
}

using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Battle.Units.Views;

namespace Skirmish.AutoBattle.Views;

/// <summary>A shot. It follows its projectile in the simulation and returns to its pool when that has arrived.</summary>
public sealed class ProjectileBehaviour : Component
{
    public Particles impact = EffectPool.Template("Hit");
    public float impactScale = 1;

    private EcsManager? battle;
    private PackedEntity projectile;

    public void Initialize(EcsManager source, PackedEntity entity)
    {
        (battle, projectile) = (source, entity);
        Follow();
        Object.SetActive(true);
    }

    protected override void OnLateUpdate()
    {
        if (battle == null || Follow()) return;
        // The end of the battle removes the shots in flight.
        if (battle.Result == null) EffectPool.Play(impact, Transform.Position, impactScale);
        Object.SetActive(false);
    }

    private bool Follow()
    {
        if (!battle!.TryGetProjectilePose(projectile, out var pose)) return false;
        (Transform.Position, Transform.Rotation) = (pose.Position, pose.Rotation);
        return true;
    }
}

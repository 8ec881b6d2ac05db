using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Keeps a pooled view in step with an entity of the simulation.</summary>
public abstract class BaseEcsObserver : Component
{
    /// <summary>Call it before each use of the view.</summary>
    public abstract void Initialize(Data data);

    /// <param name="DestroyAction">Called once, when the entity is gone.</param>
    public sealed record Data(EcsManager Battle, PackedEntity Entity, Action DestroyAction);
}

/// <summary>Moves the view with its projectile.</summary>
public sealed class TransformObserverBehaviour : BaseEcsObserver
{
    private Data? data;

    public override void Initialize(Data data)
    {
        this.data = data;
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        if (data != null && data.Battle.TryGetProjectilePose(data.Entity, out var pose))
            (Transform.Position, Transform.Rotation) = (pose.Position, pose.Rotation);
    }
}

public sealed class EntityDestroyObserver : BaseEcsObserver
{
    private Data? data;

    public override void Initialize(Data data) => this.data = data;

    protected override void OnLateUpdate()
    {
        if (data == null || data.Battle.World.IsAlive(data.Entity)) return;
        var destroyAction = data.DestroyAction;
        data = null;
        destroyAction();
    }
}

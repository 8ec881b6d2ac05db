using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Keeps a pooled view in step with an entity of the simulation.</summary>
public abstract class BaseEcsObserver : Component
{
    /// <summary>Call it before each use of the view.</summary>
    public abstract void Initialize(Data data);

    /// <param name="DestroyAction">Called once, when the entity is gone.</param>
    public sealed record Data(World World, PackedEntity Entity, Action? DestroyAction);
}

/// <summary>Moves the view with its projectile.</summary>
public sealed class TransformObserverBehaviour : BaseEcsObserver
{
    private World? world;
    private PackedEntity entity;
    private ComponentPool<TransformComponent> transforms = null!;

    public override void Initialize(Data data)
    {
        (world, entity, transforms) = (data.World, data.Entity, data.World.GetPool<TransformComponent>());
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        if (world == null || !world.TryUnpack(entity, out var id)) return;
        var pose = transforms.Get(id).Blend(world.StepProgress);
        (Transform.Position, Transform.Rotation) = (pose.Position, pose.Rotation);
    }
}

public sealed class EntityDestroyObserver : BaseEcsObserver
{
    private World? world;
    private PackedEntity entity;
    private Action? destroyAction;
    private bool isInitialized;

    public override void Initialize(Data data) =>
        (world, entity, destroyAction, isInitialized) = (data.World, data.Entity, data.DestroyAction, true);

    protected override void OnLateUpdate()
    {
        if (!isInitialized || world!.IsDestroyed || world.IsAlive(entity)) return;
        isInitialized = false;
        destroyAction?.Invoke();
    }
}

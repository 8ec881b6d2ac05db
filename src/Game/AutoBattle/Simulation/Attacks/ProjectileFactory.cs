/*
 * Creates projectile entities with all the components that the movement and arrival systems read,
 * and manages pooled views for them. CreateBullet does the simulation part at once and starts
 * CreateView without waiting, and only if the source is in a scene. Views come from one pool per
 * template, kept in pools and filled by Preload in advance or by CreateView on demand. Unload
 * releases the pools at the end.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Pools;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Creates the projectiles of attacks or abilities, and their views if the battle is in a scene.</summary>
internal sealed class ProjectileFactory(World world, BattleEvents events)
{
    /// <summary>
    /// Holds the views that Preload is loading, so that units with the same view share one load.
    /// </summary>
    private readonly HashSet<AssetGuid> startedOperations = [];
    private readonly Dictionary<AssetGuid, CacheData> pools = [];
    private readonly Filter shooters = world.With<ProjectileLinkComponent>().ToFilter();
    private readonly ComponentPool<ProjectileLinkComponent> links = world.GetPool<ProjectileLinkComponent>();
    private readonly ComponentPool<ProjectileComponent> projectiles = world.GetPool<ProjectileComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<ViewCenterComponent> viewCenters = world.GetPool<ViewCenterComponent>();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = world.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<DestroyableComponent> destroyables = world.GetPool<DestroyableComponent>();
    private readonly ComponentPool<StartPositionComponent> startPositions = world.GetPool<StartPositionComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<ParabolaMovementComponent> parabolas = world.GetPool<ParabolaMovementComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<SpawnIndexComponent> spawnIndexes = world.GetPool<SpawnIndexComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();
    private readonly ComponentPool<SceneObjectEntityComponent> sceneObjects = world.GetPool<SceneObjectEntityComponent>();

    /// <summary>Loads the views of all units that are on the field.</summary>
    public async Task Preload()
    {
        var loads = new List<(AssetGuid View, Task Load)>();
        foreach (var entity in shooters)
            if (startedOperations.Add(links.Get(entity).View)) loads.Add((links.Get(entity).View, Cache(links.Get(entity))));
        await Task.WhenAll(loads.Select(load => load.Load));
        foreach (var (view, _) in loads) startedOperations.Remove(view);
    }

    /// <summary>Returns the projectile. Add a component to it for what it causes at the target.</summary>
    public int CreateBullet(ProjectileLinkComponent link, int targetEntity, int sourceEntity)
    {
        // The entity needs its own attributes because AimTargetSystem reads the movement speed
        // from them.
        var entity = world.CreateEntity();
        destroyables.Add(entity);
        lookRotations.Add(entity);
        directions.Add(entity);
        var start = TakeSpawnPosition(link, sourceEntity);
        // The end is fixed here and doesn't follow the target if it moves.
        var end = transforms.Get(targetEntity).Position + GetOffset(targetEntity);
        var values = AttributesComponent.Create(modifierSlots: 0);
        values.Current[(int)AttributeType.MovementSpeed].Value = link.MovementSpeed;
        values.Current[(int)AttributeType.RotationSpeed].Value = link.RotationSpeed;
        attributes.Add(entity, values);
        projectiles.Add(entity, new ProjectileComponent(world.Pack(sourceEntity), world.Pack(targetEntity)));
        startPositions.Add(entity, new StartPositionComponent(start));
        targetPositions.Add(entity, new TargetPositionComponent(end));
        transforms.Add(entity, new TransformComponent(start, Rotations.LookAlong(end - start)));
        switch (link.MovementType)
        {
            case ProjectileMovementType.Straight: break;
            case ProjectileMovementType.Parabola:
                parabolas.Add(entity, new ParabolaMovementComponent { PeakHeight = link.MaxParabolaHeight });
                break;
            default: throw new ArgumentOutOfRangeException(nameof(link), link.MovementType, null);
        }
        // The event is published before the caller has added the component for the projectile's
        // effect, so that effect can't be read from the entity yet.
        events.Publish(new BattleEvent(
            BattleEventType.ProjectileFired, world.GetUnit(sourceEntity), world.GetUnit(targetEntity))
        { Projectile = world.Pack(entity), IsAbility = link.View == ProjectileLinkComponent.AbilityView });
        // A battle without a scene runs the same simulation and just creates no views.
        if (sceneObjects.Get(sourceEntity).SceneObject.Scene != null) CreateView(link, entity).Forget();
        return entity;
    }

    /// <summary>The point that projectiles aim at, relative to the unit's position.</summary>
    public Vector3 GetOffset(int targetEntity) =>
        viewCenters.Has(targetEntity) ? viewCenters.Get(targetEntity).LocalOffset : Vector3.Zero;

    /// <summary>
    /// Rents a view from the pool of the link's template, which is loaded first if it isn't cached.
    /// The view is listed in ActiveBehaviours so that Unload can return it if it is still in use.
    /// The callback given to Initialize takes it off that list again.
    /// </summary>
    public async Task CreateView(ProjectileLinkComponent link, int entity)
    {
        var packed = world.Pack(entity);
        var cache = pools.GetValueOrDefault(link.View) ?? await Cache(link);
        // Prevents a trail from the view's previous position.
        cache.Pool.SetTransform(transforms.Get(entity).Position, Vector3.Zero);
        var view = cache.Pool.Rent();
        cache.ActiveBehaviours.Add(view);
        view.Initialize(new BaseEcsObserver.Data(world, packed, () => ViewDestroyAction(cache, view)));
    }

    /// <summary>
    /// Loads the template and creates its pool. The asset handle is kept with the pool, because it
    /// must be disposed of only when the pool is no longer needed.
    /// </summary>
    public async Task<CacheData> Cache(ProjectileLinkComponent link)
    {
        var template = await Host.Current.Assets.Load<ProjectileBehaviour>(link.View.ToString());
        var pool = new UniversalObjectsPool<ProjectileBehaviour>(template.Value, startPoolSize: 1);
        return pools[link.View] = new CacheData(pool, [], template);
    }

    public void ViewDestroyAction(CacheData cache, ProjectileBehaviour view)
    {
        // The impact is played first, while the view is still rented and its transform shows where
        // the projectile ended.
        EffectPool.Play(view.impact, view.Transform.Position, view.impactScale);
        cache.Pool.Return(view);
        cache.ActiveBehaviours.Remove(view);
    }

    /// <summary>Removes all views.</summary>
    public void Unload()
    {
        // Views still in flight go back without an impact effect, because ViewDestroyAction isn't
        // used here. Each pool is disposed of before the handle of the template from which its
        // objects are made.
        foreach (var cache in pools.Values)
        {
            foreach (var view in cache.ActiveBehaviours) cache.Pool.Return(view);
            cache.ActiveBehaviours.Clear();
            cache.Pool.Dispose();
            cache.OperationHandle.Dispose();
        }
        pools.Clear();
    }

    /// <summary>
    /// Returns the world position for the next shot and advances the unit's index. With three
    /// positions the shots use 0, 1, 2 and then 0 again. The link must have at least one position.
    /// </summary>
    private Vector3 TakeSpawnPosition(ProjectileLinkComponent link, int sourceEntity)
    {
        // A new component starts at index 0, so the first shot uses the first position.
        if (!spawnIndexes.Has(sourceEntity)) spawnIndexes.Add(sourceEntity);
        ref var next = ref spawnIndexes.Get(sourceEntity);
        var position = link.SpawnPositions[next.Index];
        next.Index = (next.Index + 1) % link.SpawnPositions.Length;
        ref readonly var transform = ref transforms.Get(sourceEntity);
        // With a gun, the position is relative to the first turret. Otherwise it turns with the
        // unit: for a unit at (10, 0, 0) with a yaw of 90 degrees, (0, 0, 2) becomes (12, 0, 0).
        return guns.Has(sourceEntity)
            ? guns.Get(sourceEntity).RotationDataArray[0].GetPoint(transform, position)
            : transform.Position + Vector3.Transform(position, transform.Rotation);
    }

    /// <summary>The views of one template.</summary>
    public sealed record CacheData(
        UniversalObjectsPool<ProjectileBehaviour> Pool, List<ProjectileBehaviour> ActiveBehaviours,
        AssetHandle<ProjectileBehaviour> OperationHandle);
}

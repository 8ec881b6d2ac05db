using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Turns an object into an entity with the components listed here and below the object.</summary>
public sealed class EntityBehaviour : Component
{
    public IComponent[] components = [];

    public int Entity { get; private set; }
    public int[] AbilityEntities { get; internal set; } = [];

    public int ConvertToEntity(World world)
    {
        Entity = world.CreateEntity();
        foreach (var behaviour in Object.FindAllInChildren<EntityBehaviour>())
            foreach (var component in behaviour.components)
                world.GetPool(component.GetType()).Add(Entity, component);
        UpdatePosition(world);
        world.GetPool<SceneObjectEntityComponent>().Add(Entity, new SceneObjectEntityComponent(Object));
        return Entity;
    }

    /// <summary>Copies the object's position to the entity.</summary>
    public void UpdatePosition(World world) =>
        world.GetPool<TransformComponent>().Set(Entity, new TransformComponent(Transform.Position, Transform.Rotation));

    /// <summary>Replaces the component of the same type. Without one, nothing changes.</summary>
    public void SetComponent(IComponent component)
    {
        for (var i = 0; i < components.Length; i++)
            if (components[i].GetType() == component.GetType()) components[i] = component;
    }
}

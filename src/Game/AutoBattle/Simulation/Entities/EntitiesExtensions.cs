namespace Skirmish.AutoBattle.Simulation.Entities;

internal static class EntitiesExtensions
{
    /// <summary>Creates an object from a template, and an entity from the object.</summary>
    public static int CreateEntity(this World world, SceneObject template, Vector3 position, Quaternion rotation)
    {
        var created = template.Instantiate();
        (created.Transform.Position, created.Transform.Rotation) = (position, rotation);
        return created.GetComponent<EntityBehaviour>()!.ConvertToEntity(world);
    }

    /// <summary>Deletes the entity and the object that shows it.</summary>
    public static void DestroyEntity(this World world, int entity)
    {
        var objects = world.GetPool<SceneObjectEntityComponent>();
        if (objects.Has(entity) && objects.Get(entity).SceneObject is { Scene: not null } shown) shown.Destroy();
        world.DeleteEntity(entity);
    }
}

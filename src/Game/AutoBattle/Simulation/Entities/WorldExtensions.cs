/*
 * Gives access to pools by run-time type, as EntityBehaviour needs for its mixed components, and
 * adds or deletes components without throwing when there is nothing to do.
 */
using System.Reflection;

namespace Skirmish.AutoBattle.Simulation.Entities;

public static class WorldExtensions
{
    /// <summary>
    /// The lookup by name alone would throw if World had a second public GetPool.
    /// </summary>
    private static readonly MethodInfo getPool = typeof(World).GetMethod(nameof(World.GetPool))!;

    /// <summary>Returns the pool of a component type that is known only at run time.</summary>
    internal static IComponentPool GetPool(this World world, Type type) => type.IsValueType
        ? (IComponentPool)getPool.MakeGenericMethod(type).Invoke(world, null)!
        : throw new ArgumentException($"{type} is not value type");

    extension<T>(ComponentPool<T> pool) where T : struct
    {
        public void AddIfNotExists(int entity)
        {
            if (!pool.Has(entity)) pool.Add(entity);
        }

        public void DelIfExists(int entity)
        {
            // Deleting the last component also deletes the entity.
            if (pool.Has(entity)) pool.Delete(entity);
        }
    }
}

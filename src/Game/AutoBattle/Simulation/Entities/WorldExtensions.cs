namespace Skirmish.AutoBattle.Simulation.Entities;

public static class WorldExtensions
{
    extension<T>(ComponentPool<T> pool) where T : struct
    {
        public void AddIfNotExists(int entity)
        {
            if (!pool.Has(entity)) pool.Add(entity);
        }

        public void DelIfExists(int entity)
        {
            if (pool.Has(entity)) pool.Delete(entity);
        }
    }
}

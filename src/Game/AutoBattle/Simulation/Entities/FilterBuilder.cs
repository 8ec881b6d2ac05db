/*
 * Collects the component bits that a filter requires and forbids; each call returns a new builder
 * and leaves the old one as it was.
 */
namespace Skirmish.AutoBattle.Simulation.Entities;

public readonly struct FilterBuilder
{
    private readonly World world;
    private readonly ulong included, excluded;

    internal FilterBuilder(World world, ulong included, ulong excluded)
    {
        this.world = world;
        this.included = included;
        this.excluded = excluded;
    }

    public FilterBuilder With<T>() where T : struct => new(world, included | world.GetPool<T>().Bit, excluded);

    public FilterBuilder Without<T>() where T : struct => new(world, included, excluded | world.GetPool<T>().Bit);

    /// <summary>
    /// Equal masks give the same Filter instance, because the world caches them.
    /// </summary>
    public Filter ToFilter() => world.GetFilter(included, excluded);
}

using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>The systems of a battle. All of them run once per step, in the order in which they were added.</summary>
public sealed class EcsSystems(World world, EcsSharedData sharedData)
{
    private readonly List<ISystem> systems = [];

    public World World => world;
    public EcsSharedData SharedData => sharedData;

    public void Add(params ReadOnlySpan<ISystem> added) => systems.AddRange(added);

    public ISystem[] GetAllSystems() => [.. systems];

    public void Run()
    {
        // The last system destroys them all when it decides the battle.
        for (var i = 0; i < systems.Count; i++) systems[i].Run();
    }

    /// <summary>Destroys the systems, the last one first, and removes them.</summary>
    public void Destroy()
    {
        for (var i = systems.Count - 1; i >= 0; i--) systems[i].Destroy();
        systems.Clear();
    }
}

/// <summary>One rule or one kind of view of the battle.</summary>
public interface ISystem
{
    void Run() { }

    /// <summary>Called once, when the battle is decided or removed.</summary>
    void Destroy() { }
}

/// <summary>Deletes the components of one type in every step.</summary>
internal sealed class RemoveAllSystem<T>(World world) : ISystem where T : struct
{
    private readonly Filter entities = world.With<T>().ToFilter();
    private readonly ComponentPool<T> components = world.GetPool<T>();

    public void Run()
    {
        foreach (var entity in entities) components.Delete(entity);
    }
}

using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// Decides the battle when a side has no unit left, and publishes the winning side, or -1 for a draw. At the time limit, the side
/// with the smaller share of its health left loses, or the player if both have the same.
/// </summary>
internal sealed class LevelSystem(EcsSystems systems) : ISystem, IObservable<GroupComponent>
{
    private const int TimeLimit = 120 * 60;

    private readonly Filter units = systems.World.With<GroupComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = systems.World.GetPool<GroupComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = systems.World.GetPool<AttributesComponent>();
    private readonly int[] groupCounter = new int[2];
    private readonly float[] startHealth = new float[2];
    private readonly Subject<GroupComponent> win = new();

    public int Steps { get; private set; }

    /// <summary>Whether the time limit has decided the battle.</summary>
    public bool IsTimeOver { get; private set; }

    public void Run()
    {
        if (Steps++ == 0)
            for (var group = 0; group < startHealth.Length; group++) startHealth[group] = SumHealth(group);
        Array.Clear(groupCounter);
        foreach (var entity in units) groupCounter[groups.Get(entity).Value]++;
        if (groupCounter[0] == 0 || groupCounter[1] == 0) Complete(Array.FindLastIndex(groupCounter, count => count > 0));
        else if (Steps >= TimeLimit)
        {
            IsTimeOver = true;
            Complete(GetHealthShare(group: 0) > GetHealthShare(group: 1) ? 0 : 1);
        }
    }

    public IDisposable Subscribe(IObserver<GroupComponent> observer) => win.Subscribe(observer);

    private void Complete(int winner)
    {
        systems.Destroy();
        win.OnNext(new GroupComponent(winner));
    }

    private float GetHealthShare(int group) => SumHealth(group) / startHealth[group];

    private float SumHealth(int group)
    {
        var sum = 0f;
        foreach (var entity in units)
            if (groups.Get(entity).Value == group)
                sum += Math.Max(attributes.Get(entity).Current[(int)AttributeType.Health].Value, 0);
        return sum;
    }
}

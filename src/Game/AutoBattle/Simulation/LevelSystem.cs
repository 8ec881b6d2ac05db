using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// Decides the battle when a side has no unit left. At the time limit, the side with the smaller share of its health left loses.
/// The player loses a draw.
/// </summary>
internal sealed class LevelSystem(World world, IReadOnlyList<UnitWrapper> units) : ISystem
{
    private const int TimeLimit = 120 * 60;

    private readonly Filter livingUnits = world.With<GroupComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly int[] groupCounter = new int[2];

    public int Steps { get; private set; }

    /// <summary>Null while the battle goes on.</summary>
    public bool? IsWin { get; private set; }

    public void Run()
    {
        Steps++;
        Array.Clear(groupCounter);
        foreach (var entity in livingUnits) groupCounter[groups.Get(entity).Value]++;
        if (groupCounter.Contains(0)) IsWin = groupCounter[0] > 0;
        else if (Steps >= TimeLimit) IsWin = GetHealthShare(group: 0) > GetHealthShare(group: 1);
    }

    private float GetHealthShare(int group)
    {
        var side = units.Where(unit => unit.Group == group).ToArray();
        return side.Sum(unit => unit.Health) / side.Sum(unit => unit.StartHealth);
    }
}

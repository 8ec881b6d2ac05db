namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// Decides the battle when a side has no unit left. At the time limit, the side with the smaller share of its health left loses.
/// The player loses a draw.
/// </summary>
internal sealed class LevelSystem(IReadOnlyList<UnitWrapper> units) : ISystem
{
    private const int TimeLimit = 120 * 60;

    public int Steps { get; private set; }

    /// <summary>Null while the battle goes on.</summary>
    public bool? IsWin { get; private set; }

    public void Run()
    {
        Steps++;
        var (hasPlayer, hasEnemy) = (HasUnits(group: 0), HasUnits(group: 1));
        if (!hasPlayer || !hasEnemy) IsWin = hasPlayer;
        else if (Steps >= TimeLimit) IsWin = GetHealthShare(group: 0) > GetHealthShare(group: 1);
    }

    private bool HasUnits(int group)
    {
        foreach (var unit in units)
            if (unit.Group == group && unit.IsAlive) return true;
        return false;
    }

    private float GetHealthShare(int group)
    {
        var side = units.Where(unit => unit.Group == group).ToArray();
        return side.Sum(unit => unit.Health) / side.Sum(unit => unit.StartHealth);
    }
}

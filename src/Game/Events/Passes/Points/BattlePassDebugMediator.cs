/*
 * Relays debug commands as events, so that the console needs no reference to the passes. A command
 * without subscribers does nothing.
 */
namespace Skirmish.Events.Passes.Points;

/// <summary>Passes the debug console's commands to every running pass.</summary>
public sealed class BattlePassDebugMediator
{
    public event Action? CompleteLevelClicked, CompleteAllLevelsClicked;
    public event Action<int>? AddPointsClicked;

    public void CompleteLevel() => CompleteLevelClicked?.Invoke();

    public void CompleteAllLevel() => CompleteAllLevelsClicked?.Invoke();

    public void AddPoints(int amount) => AddPointsClicked?.Invoke(amount);
}

namespace Skirmish.Events.Race;

/// <summary>Passes the debug menu's commands to the race.</summary>
public sealed class RaceEventDebugMediator
{
    public event Action? CompleteRaceEventLevelAction, CompleteRaceEventStageAction;

    public void CompleteRaceEventLevel() => CompleteRaceEventLevelAction?.Invoke();

    public void CompleteRaceEventStage() => CompleteRaceEventStageAction?.Invoke();
}

using Skirmish.Events.Race.Analytics;
using Skirmish.Events.Race.Stages;

namespace Skirmish.Events.Race;

/// <summary>One period of the race: a chain of stages against bots.</summary>
public interface IRaceEvent
{
    event Action? StageChanged;
    event Action? Deactivated;

    string Id { get; }
    IRaceEventAnalyticsWrapper AnalyticsWrapper { get; }

    /// <summary>The same object serves every stage.</summary>
    RaceEventStageProcessor CurrentStage { get; }

    int StagesCount { get; }
    int CurrentStageIndex { get; }

    /// <summary>True until the welcome screen has introduced this period.</summary>
    bool IsFirstLaunch { get; set; }

    DateTime StartActivityTime { get; }
    DateTime EndActivityTime { get; }
    bool IsActive { get; }

    void ClearLocalData();

    /// <summary>A started stage keeps its saved state; call <c>CurrentStage.ClearLocalData</c> first to leave it.</summary>
    void ChangeStage(int stageIndex);

    RaceEventStageViewConfig GetStageViewConfig(int stageIndex);
    RaceEventCommonViewConfig GetCommonViewConfig();
    RaceEventStageParameters GetStageParameters(int stageIndex);
    void OnDeactivated();
}

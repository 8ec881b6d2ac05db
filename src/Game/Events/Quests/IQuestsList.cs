using Skirmish.LiveOps.Cycles;

namespace Skirmish.Events.Quests;

/// <summary>The quests and progress chests of a list's current cycle. Both are replaced when a cycle starts.</summary>
public interface IQuestsList : IDisposable
{
    string Id { get; }

    /// <summary>Already localized, like <see cref="Information"/>.</summary>
    string Name { get; }

    string Information { get; }

    /// <summary>The quest points.</summary>
    IReadOnlyReactiveProperty<int> CurrentProgress { get; }

    /// <summary>The points that the last chest needs.</summary>
    int TargetProgress { get; }

    IReadOnlyDictionary<string, QuestProgressReward> ProgressRewards { get; }
    IReadOnlyDictionary<string, Quest> Quests { get; }

    /// <summary>The quests, then the chests.</summary>
    IEnumerable<QuestGoal> Goals => Quests.Values.Concat<QuestGoal>(ProgressRewards.Values);
}

public interface ICycleQuestsManager : IQuestsList, IStartCycleListener, IEndCycleListener
{
    bool IsViewEnabled { get; }

    /// <summary>True if the quests count progress, which they also do while the list is hidden.</summary>
    bool IsEnabled { get; }

    void Initialize(int cycleNumber);
}

/// <summary>A quests list together with the time cycle that renews it.</summary>
public interface IQuestsFacade : IQuestsList, IObservable<QuestStateChangedData>, IObservable<QuestFacadeCycleEndedEventData>
{
    /// <summary>True if the list is shown at the player's level.</summary>
    bool IsEnabled { get; }

    ITimeCycle Cycle { get; }
}

/*
 * Keeps the state of quests, chests and lists in storage scopes. Claim flags and quest counts go
 * to the scope on each access, whereas a list's points are loaded once into a reactive property
 * that writes its changes back. Keys repeat between classes, so a quest and its list need separate
 * scopes.
 */
using Skirmish.LiveOps.Cycles;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Quests;

public interface IQuestProgressRewardRepository
{
    bool IsRewardClaimed { get; set; }
}

public interface IQuestRepository
{
    int Progress { get; set; }
    bool IsRewardClaimed { get; set; }

    /// <summary>Also removes what the quest's progress source has stored.</summary>
    void Clear();
}

public interface IQuestsProgressRepository
{
    /// <summary>The quest points of a list. Every change is stored.</summary>
    ReactiveProperty<int> Progress { get; }
}

public class QuestProgressRewardRepository(IRepositoryService scope) : IQuestProgressRewardRepository
{
    private const string Key = "is_reward_claimed";

    public bool IsRewardClaimed
    {
        get => scope.Load<bool>(Key);
        set => scope.Save(Key, value);
    }
}

public sealed class QuestRepository(IClearableRepositoryService scope) : QuestProgressRewardRepository(scope), IQuestRepository
{
    private const string Key = "progress";

    /// <summary>
    /// The base class takes the scope as a plain repository service, so Clear needs this reference
    /// of the clearable type.
    /// </summary>
    private readonly IClearableRepositoryService scope = scope;

    public int Progress
    {
        get => scope.Load<int>(Key);
        set => scope.Save(Key, value);
    }

    public void Clear() => scope.Clear();
}

public sealed class QuestsProgressRepository : IQuestsProgressRepository
{
    private const string Key = "progress";

    public QuestsProgressRepository(IRepositoryService listScope)
    {
        // The stored value is loaded before the saving subscription exists, so the initial value
        // cannot overwrite it.
        Progress = new ReactiveProperty<int>(listScope.Load<int>(Key));
        Progress.Subscribe(points => listScope.Save(Key, points));
    }

    public ReactiveProperty<int> Progress { get; }
}

/// <summary>Removes the stored state of all quests of a list when its cycle ends.</summary>
public sealed class ClearRepositoryListener(IClearableRepositoryService questsScope) : IEndCycleListener
{
    /// <summary>
    /// Affects storage only; quest objects that still exist keep their progress in memory.
    /// </summary>
    public void CycleEnd(CycleEndData data) => questsScope.Clear();
}

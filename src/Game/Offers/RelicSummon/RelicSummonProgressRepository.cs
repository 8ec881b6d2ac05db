using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.RelicSummon;

/// <summary>The counters are shared by all events, so progress carries over to the next one.</summary>
public interface IRelicSummonProgressRepository
{
    void SaveCurrentRewardIndex(int index);

    /// <summary>Summons since the last guaranteed one.</summary>
    int GetCurrentRewardIndex();

    /// <summary>The number of guaranteed summons so far.</summary>
    int GetSequenceIndex();

    void AddSequence();
}

public sealed class RelicSummonProgressRepository(IRepositoryService root) : IRelicSummonProgressRepository
{
    private const string RELIC_SUMMON_REPOSITORY_KEY = "relic_summon_repository";
    private const string CURRENT_REWARD_INDEX_KEY = "current_reward_index", SEQUENCE_KEY = "sequence";

    private readonly IRepositoryService repository =
        root.Inner("offers_data").Inner(RELIC_SUMMON_REPOSITORY_KEY, new SavedCountConverter()).Build();

    public void SaveCurrentRewardIndex(int index) => repository.Save(CURRENT_REWARD_INDEX_KEY, index);
    public int GetCurrentRewardIndex() => repository.Load<int>(CURRENT_REWARD_INDEX_KEY);
    public int GetSequenceIndex() => repository.Load<int>(SEQUENCE_KEY);
    public void AddSequence() => repository.Save(SEQUENCE_KEY, GetSequenceIndex() + 1);
}

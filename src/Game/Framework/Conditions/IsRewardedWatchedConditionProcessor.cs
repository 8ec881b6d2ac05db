using Skirmish.Publisher.Ads;

namespace Skirmish.Framework.Conditions;

public sealed class IsRewardedWatchedConditionProcessor : IConditionProcessor<IsRewardedWatchedCondition>, IDisposable
{
    private readonly IAdsManager adsManager;

    // Each condition gets its own answer to an advertisement; before the first one there is nothing to answer.
    private HashSet<IsRewardedWatchedCondition>? usedConditions;

    public IsRewardedWatchedConditionProcessor(IAdsManager adsManager)
    {
        this.adsManager = adsManager;
        adsManager.OnRewardedStateClose += Note;
    }

    public bool Check(IsRewardedWatchedCondition condition) => usedConditions?.Add(condition) == true;

    public void Dispose() => adsManager.OnRewardedStateClose -= Note;

    private void Note(bool isComplete)
    {
        if (isComplete) usedConditions = [];
    }
}

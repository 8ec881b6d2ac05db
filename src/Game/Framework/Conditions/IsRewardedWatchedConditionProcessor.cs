using Skirmish.Publisher.Ads;

namespace Skirmish.Framework.Conditions;

public sealed class IsRewardedWatchedConditionProcessor : IConditionProcessor<IsRewardedWatchedCondition>, IDisposable
{
    private readonly IAdsManager adsManager;

    // The conditions that already returned true for the latest ad. Null until the first ad is completed.
    private HashSet<IsRewardedWatchedCondition>? usedConditions;

    public IsRewardedWatchedConditionProcessor(IAdsManager adsManager)
    {
        this.adsManager = adsManager;
        adsManager.OnRewardedStateClose += OnRewardedClosed;
    }

    public bool Check(IsRewardedWatchedCondition condition) => usedConditions?.Add(condition) == true;

    public void Dispose() => adsManager.OnRewardedStateClose -= OnRewardedClosed;

    private void OnRewardedClosed(bool isComplete)
    {
        if (isComplete) usedConditions = [];
    }
}

using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Activities;

public static class OfferActivityExtensions
{
    /// <summary>The token rewards of the activity's concrete offer; none before its first activation.</summary>
    public static IEnumerable<TokenReward> GetOfferedTokens(this IActivity activity) =>
        activity.GetParameter<OfferParameter>()?.Value?.Rewards.OfType<TokenReward>() ?? [];
}

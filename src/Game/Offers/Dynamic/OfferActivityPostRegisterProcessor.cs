using Skirmish.Data.Units;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Dynamic;

/// <summary>Keeps the tokens of a saved new-unit offer equal to the current cost of unlocking its unit.</summary>
public sealed class OfferActivityPostRegisterProcessor(IUnitUpgradeService unitUpgradeService)
    : IActivityPostActivateProcessor<OfferActivity>
{
    public void Process(OfferActivity activity)
    {
        if (activity.BaseOffer is not NewUnitDynamicOffer) return;
        foreach (var tokens in activity.GetOfferedTokens().Where(tokens => unitUpgradeService.Units.ContainsKey(tokens.Id)))
            tokens.ChangeAmount(unitUpgradeService.GetUnlockTokens(tokens.Id));
    }
}

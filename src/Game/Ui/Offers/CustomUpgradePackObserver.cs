/*
 * Reacts to unit ids arriving from failedUpgrades, from construction until Dispose. Each id leads
 * either to the upgrade pack popup for that unit or, if no pack can be offered, to a message
 * naming what is missing.
 */
using Skirmish.Data;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Dynamic;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers;

/// <summary>When the player cannot afford an upgrade, opens the unit's upgrade pack or shows a message.</summary>
public sealed class CustomUpgradePackObserver : IDisposable
{
    private const string Placement = Constants.EconomicPlacements.GARAGE_PLACEMENT;

    private readonly UiController uiController;
    private readonly IOffersService offersService;
    private readonly string? upgradePackId;
    private readonly IDisposable subscription;

    public CustomUpgradePackObserver(
        UiController uiController, IOffersService offersService, string? upgradePackId, IObservable<string> failedUpgrades)
    {
        this.uiController = uiController;
        this.offersService = offersService;
        this.upgradePackId = upgradePackId;
        subscription = failedUpgrades.Subscribe(unitId => ShowUpgradePack(unitId).Forget());
    }

    public void Dispose() => subscription.Dispose();

    private async Task ShowUpgradePack(string unitId)
    {
        // The order matters: the id is checked before it is used for the lookup, and offer is set
        // only when TryGetOffer succeeds. The unit id goes along as a parameter, so the offer
        // found is for this unit. A dynamic offer is treated like no offer.
        if (!string.IsNullOrEmpty(upgradePackId) && uiController.IsShopUnlocked
            && offersService.TryGetOffer(upgradePackId, out var offer, new StringParameter(unitId)) && offer is not IDynamicOffer)
            await uiController.LoadLayoutAsync<UpgradePackOfferLayout, ShowOfferLayoutData>(
                new(offer, Placement, IsForceOpen: true));
        else
        {
            // An upgrade needs tokens and currency. If there are enough tokens, the currency must
            // be what fell short.
            var hasTokens = uiController.CommonUiData.UnitsViewService.Units[unitId].State.Value.IsEnoughTokens();
            ExceptionMessageView.Message(hasTokens ? NOT_ENOUGH_CURRENCY : "unit_tokens_missing");
        }
    }
}

/*
 * Fills what the unit cards share: name, amount, rarity, icon, frame and timer. OfferedUnit.From
 * derives the unit and its look from the offer, and the subclass hook receives the same result at
 * the end. The activity and the UI data must be stored before this runs, which the base class
 * ensures by calling it as its last step.
 */
using Skirmish.Data;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Shop.OfferCards;

/// <summary>A card that sells tokens of one unit, in the colours of its rarity.</summary>
public abstract class UnitShopOffer : PricedShopOffer
{
    public Label unitNameText = null!, rareTypeText = null!, amountText = null!, newText = null!;
    public Image icon = null!, unitFrameImage = null!, background = null!;
    public Control frameParticleParent = null!;
    public TimerView timerView = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    protected sealed override void Render(IOffer offer)
    {
        var offered = OfferedUnit.From(offer, unitRaritiesData, owner: offerActivity.Id);
        var (_, unit, look) = offered;
        // The timer only displays the time to the activity's end; the card is hidden by the
        // service's deactivation event.
        timerView.Initialize(offerActivity.EndTime(), commonUiDataCache.DatetimeService);
        (unitNameText.Text, amountText.Text) = (Localize(unit.Name), offered.AmountText);
        (rareTypeText.Text, rareTypeText.Color) = (look.GetName().ToUpperInvariant(), look.TextColor);
        newText.Text = Localize(Constants.Localization.NEW_UNITS_HEADER);
        // Switches the label's parent, so whatever surrounds the text disappears with it. The
        // label must therefore have a parent.
        newText.Object.Parent!.SetActive(offered.IsNew);
        icon.Sprite = commonUiDataCache.UnitViewsStorage.GetIcon(unit.Id);
        (background.Sprite, unitFrameImage.Sprite) = (look.ShopOfferBackground, look.IconFrame);
        look.ShowFrameParticle(frameParticleParent);
        // Runs last, so a subclass can change what was set above.
        Render(offer, offered);
    }

    protected abstract void Render(IOffer offer, OfferedUnit offered);
}

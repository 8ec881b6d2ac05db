/*
 * Draws what the unit offer popups share: the reward card, the unit render and the rarity's frame
 * particles. The sealed Render turns the offer into an OfferedUnit, fills these views and then
 * passes the same object to the subclass's Render. Subclasses can also use its helpers to open a
 * unit's card on a click and to read a unit's power at a level.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>A popup that sells tokens of one unit.</summary>
public abstract class UnitOfferLayout : PricedOfferLayout
{
    public RewardCard unitCard = null!;
    public Image renderImage = null!;
    public Control frameParticleParent = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    protected sealed override void Render(IOffer offer, IOfferActivity? activity)
    {
        // The activity's id serves as the owner; an offer shown without an activity falls back to
        // its own id.
        var offered = OfferedUnit.From(offer, unitRaritiesData, owner: activity?.Id ?? offer.Id);
        unitCard.Background = offered.Look.IconFrame;
        unitCard.Picture.Sprite = CommonUiData.UnitViewsStorage.GetIcon(offered.Unit.Id);
        unitCard.Amount.Text = offered.AmountText;
        renderImage.Sprite = CommonUiData.UnitViewsStorage.GetRender(offered.Unit.Id);
        offered.Look.ShowFrameParticle(frameParticleParent);
        Render(offer, offered);
    }

    protected abstract void Render(IOffer offer, OfferedUnit offered);

    protected void OpenCardOnClick(Button button, string unitId, int level) => OnClick(button, () => CommonUiData.UiController
        .LoadLayout<CardLayout, UiUnitData>(CommonUiData.UnitsViewService.GetUnit(unitId, level, hasUserProgress: true)));

    protected int GetPower(string unitId, int level) =>
        CommonUiData.Services.Get<ICombatPowerCalculator>().Calculate(unitId, level);
}

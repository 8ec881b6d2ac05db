/*
 * Draws one unit card of the rent popup from data that its caller has already computed. Render
 * looks up the rarity and type visuals in the two assigned data assets, fills the texts and then
 * shows or hides the parts that only a unit for rent has. The same view serves the player's own
 * unit and the one on loan, told apart by IsRentable.
 */
using System.Globalization;
using Skirmish.Data.Units;
using Skirmish.Framework.Layout;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <param name="Profit">The unit's power in percent of the player's own unit.</param>
public sealed record UnitRentViewData(Sprite? Icon, int CombatPower, float Profit, bool IsRentable, UpgradedUnitData UnitData);

public sealed class UnitRentCardView : Control
{
    public RewardCard card = null!;
    public Image typeIcon = null!;
    public Label levelText = null!, combatPowerText = null!, profitText = null!, rentText = null!;
    public Control rentLabel = null!, profitParent = null!, particleParent = null!;
    public UnitTypeViewData unitTypeViewData = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    public void Render(UnitRentViewData data)
    {
        var unit = data.UnitData;
        var texts = TarnWrapper.LocalizationManager;
        var look = unitRaritiesData.Get(unit.RareType);
        card.Picture.Sprite = data.Icon;
        card.Background = look.IconFrame;
        typeIcon.Sprite = unitTypeViewData.Icons[unit.UnitType];
        levelText.Text = texts.Format(FULL_LEVEL_UNIT, unit.Level);
        combatPowerText.Text = data.CombatPower.FormatInt();
        // The invariant culture keeps a dot as the decimal separator whatever the device's
        // language is.
        profitText.Text = string.Create(CultureInfo.InvariantCulture, $"+{data.Profit}%");
        rentText.Text = texts.GetLocalizedString(UNIT_RENT_RENTABLE_UNIT);
        // This flag hides both the rent label and the profit, so the profit passed for a card that
        // is not rentable is never seen.
        rentLabel.Object.SetActive(data.IsRentable);
        profitParent.Object.SetActive(data.IsRentable);
        look.ShowFrameParticle(particleParent);
    }
}

/*
 * Fills the popup for a new unit on top of the views that the base class has already drawn. Render
 * sets the name, rarity, type and power at once and starts RenderAbilities without waiting, so the
 * ability rows appear when their data has loaded. The unit's buttons open its card at level 0, the
 * ability rows at level 1.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>Presents a unit that the player does not own yet, with its power and abilities at the maximum level.</summary>
public sealed class UnitPackOfferLayout : UnitOfferLayout
{
    public Label unitNameText = null!, rareText = null!, newText = null!, powerText = null!;
    public Image unitLightImage = null!, unitTypeImage = null!, flagImage = null!;
    public Control abilityParent = null!;
    public Button[] openUnitButtons = [];
    public UnitTypeViewData unitTypeViewData = null!;
    public UnitAbilityBehaviour singleAbilityPrefab = null!, abilityPrefab = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        var (_, unit, look) = offered;
        unitNameText.Text = Localize(unit.Name);
        (rareText.Text, rareText.Color) = (look.GetName(), look.TextColor);
        newText.Text = Localize(NEW_UNITS_HEADER);
        (unitLightImage.Color, flagImage.Sprite) = (look.TextColor, look.Flag);
        unitTypeImage.Sprite = unitTypeViewData.Icons[unit.UnitType];
        powerText.Text = offered.GetPowerText(CommonUiData.Services.Get<ICombatPowerCalculator>());
        RenderAbilities(unit.Id).Forget();
        foreach (var button in openUnitButtons) OpenCardOnClick(button, unit.Id, level: 0);
    }

    private async Task RenderAbilities(string unitId)
    {
        var abilities = await CommonUiData.UnitViewsStorage.GetAbilityData(unitId, isOffer: true);
        // A lone ability gets its own prefab and no click handler. With two or more, the rows come
        // from abilityPrefab, whose button must be assigned.
        var isSingle = abilities.Count == 1;
        // Clearing after the await, with no further await before the rows are added, lets the
        // later of two overlapping loads replace the earlier rows instead of adding to them.
        abilityParent.Transform.Clear(isImmediate: true);
        abilityParent.Object.SetActive(abilities.Count > 0);
        foreach (var ability in abilities)
        {
            var view = (isSingle ? singleAbilityPrefab : abilityPrefab).Instantiate(abilityParent.Object);
            view.Render(ability);
            if (!isSingle) OpenCardOnClick(view.button!, unitId, level: 1);
        }
    }
}

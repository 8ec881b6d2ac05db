/*
 * Adds the unit's power, its abilities and a button that opens the unit's own card. The abilities
 * are loaded asynchronously, and their number then decides whether the ability or the power area
 * is visible.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;

namespace Skirmish.Ui.Shop.OfferCards;

/// <summary>Shows the unit's abilities, or its power if it has none.</summary>
public sealed class UnitPackShopOffer : UnitShopOffer
{
    public Label powerText = null!;
    public Control abilityParent = null!, powerParent = null!;
    public UnitAbilityBehaviour abilityPrefab = null!;
    public Button openUnit = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        var ui = commonUiDataCache;
        var unitId = offered.Unit.Id;
        powerText.Text = offered.GetPowerText(ui.Services.Get<ICombatPowerCalculator>());
        // Not awaited, so Render can return before the abilities arrive; until then both areas
        // keep their previous visibility.
        RenderAbilities(unitId).Forget();
        // The base Render has already cleared disposable, so a repeated render leaves only one
        // click handler.
        openUnit.OnClick.Subscribe(_ => ui.UiController
            .LoadLayout<CardLayout, UiUnitData>(ui.UnitsViewService.GetUnit(unitId, level: 0, hasUserProgress: true)))
            .AddTo(disposable);
    }

    private async Task RenderAbilities(string unitId)
    {
        var abilities = await commonUiDataCache.UnitViewsStorage.GetAbilityData(unitId, isOffer: true);
        // Clearing after the await keeps removal and filling together, so two overlapping loads do
        // not leave their abilities side by side.
        abilityParent.Transform.Clear(isImmediate: true);
        foreach (var ability in abilities) abilityPrefab.Instantiate(abilityParent.Object).Render(ability);
        // With two abilities the list shows and the power is hidden; with none it is the other way
        // round.
        abilityParent.Object.SetActive(abilities.Count > 0);
        powerParent.Object.SetActive(abilities.Count == 0);
    }
}

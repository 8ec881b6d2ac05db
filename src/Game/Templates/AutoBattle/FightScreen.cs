/*
 * Composes a fixed picture of the fight's controls on a bare page, with literal names, powers and
 * cooldowns. It uses the same kit builders as the HUD in FightScreens and nearly the same places,
 * so a change to VersusBar, HudToggle or UnitAbilityCard shows in both.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The fight's controls. In a wide window they keep to the corners and leave the field free.</summary>
internal static class FightScreen
{
    /// <summary>
    /// The controls get no roles, state lists or keys here, unlike their counterparts in
    /// FightScreens; the look comes from the arguments alone.
    /// </summary>
    [Template("Sketch/AutoBattle")]
    private static void Fight(CanvasRoot page) => page.Has(
        VersusBar("LEVEL 18", Artwork.Unit("Bastion", 30), "12 480", Artwork.EnemyUnit("Titan", -30), "11 950",
            HealthBalance(0.56f)),
        IconButton(Grey, "Pause", 112).At(TopRight(86, 268).AtWindow()).Wide(TopRight(66, 66).AtWindow(), HudScale),
        Cards().At(Bottom(150).AtWindow()).Wide(Bottom(112).AtWindow(), 0.84f),
        HudToggle("Autorenew", "AUTO", isOn: false).At(BottomLeft(100, 350).AtWindow())
            .Wide(BottomRight(190, 72).AtWindow(), HudScale),
        HudToggle("FastForward", "x2", isOn: true).At(BottomRight(100, 350).AtWindow())
            .Wide(BottomRight(78, 72).AtWindow(), HudScale));

    /// <summary>
    /// Cards in the Ready state leave out the last two arguments, while each Cooldown card gives
    /// both a share and a number. Five gaps of 14 leave 990 of the 1060 units, or 165 for each of
    /// the six cards.
    /// </summary>
    private static Row Cards() => new Row { Spacing = 14 }.At(Box(1060, 220)).Has(
        UnitAbilityCard(Legendary, Artwork.Unit("Bastion"), "Shield", 0.72f, AbilityButtonState.Cooldown, 0.45f, "4"),
        UnitAbilityCard(Epic, Artwork.Unit("Glacier"), "Frost", 0.55f, AbilityButtonState.Ready),
        UnitAbilityCard(Epic, Artwork.Unit("Volcano"), "Meteor", 0.9f, AbilityButtonState.Cooldown, 0.97f, "9"),
        UnitAbilityCard(Epic, Artwork.Unit("Tempest"), "Rockets", 0.8f, AbilityButtonState.Ready),
        UnitAbilityCard(Rare, Artwork.Unit("Prism"), "Repair", 1, AbilityButtonState.Cooldown, 0.2f, "2"),
        UnitAbilityCard(Uncommon, Artwork.Unit("Badger"), "Power", 0.3f, AbilityButtonState.Cooldown, 0.7f, "6"));
}

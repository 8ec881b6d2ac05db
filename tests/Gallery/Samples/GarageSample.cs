/*
 * Shows a garage page with a squad row and a collection grid, filled with made-up units. Card
 * builds the unit cards and derives their state from level and tokens, while the top counters and
 * bottom navigation come from MenuSample, so a change there shows here too.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class GarageSample
{
    /// <summary>
    /// The list is inset by the heights of the two bars, so its area ends where they begin. Tab 2
    /// is GARAGE, counting from zero.
    /// </summary>
    [Template("Samples/Garage")]
    private static void Garage(CanvasRoot page) => page.Has(Page(BluePage,
        SideScenery(-1, Artwork.UnitOnStand("Tank"), "Token"),
        SideScenery(1, Artwork.UnitOnStand("Helicopter"), "Token"),
        ScrollList(Stretch(0, TopBarHeight, 0, BottomBarHeight),
            Ribbon(Blue, "MY SQUAD"),
            Panel(Inset, Box(1040, 356), Row(
                Card(Epic, "Conductor", "STORM", level: 6, tokens: 24, needed: 20),
                Card(Common, "Tank", "TANK", level: 9, tokens: 12, needed: 100),
                Card(Uncommon, "Helicopter", "COPTER", level: 8, tokens: 59, needed: 80),
                Card(Rare, "Hovercraft", "HOVER", level: 7, tokens: 26, needed: 50))),
            Amount("Power", "7 420", Heading),
            SectionTitle(Blue, "COLLECTION"),
            Grid(4,
                Card(Legendary, "Bastion", "MORTAR", level: 15, tokens: 40, needed: 200),
                Card(Relic, "Glacier", "FROST", level: 4, tokens: 10, needed: 10),
                Card(Rare, "Buffer", "BUFFER", level: 3, tokens: 5, needed: 8),
                Card(Uncommon, "Prism", "MEDIC", level: 2, tokens: 1, needed: 4),
                Card(Rare, "Tank", "HEAVY", level: 1, tokens: 1, needed: 2),
                Card(Epic, "Helicopter", "RAIDER", level: 1, tokens: 0, needed: 2),
                Card(Epic, "Hovercraft", "SKIMMER", level: 0, tokens: 3, needed: 10),
                Card(Legendary, "Buffer", "RELAY", level: 0, tokens: 0, needed: 10)),
            MainButton("UPGRADE ALL")),
        TopBar(MenuSample.Counters()),
        MenuSample.Navigation(selected: 2)));

    /// <summary>
    /// Level is checked first: SKIMMER at level 0 is locked whatever its tokens. Otherwise reaching
    /// the need is enough, so FROST with 10 of 10 and STORM with 24 of 20 are upgradable, while
    /// TANK with 12 of 100 is merely owned.
    /// </summary>
    private static UnitCard Card(Plate rarity, string model, string name, int level, int tokens, int needed)
    {
        var card = UnitCard(rarity, Artwork.Unit(model), name, $"LV {level}");
        card.Tokens.Set(tokens, needed);
        return card.InState(
            level == 0 ? UnitCardState.Locked : tokens >= needed ? UnitCardState.Upgradable : UnitCardState.Owned);
    }
}

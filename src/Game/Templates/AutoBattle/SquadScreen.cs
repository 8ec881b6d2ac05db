using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The choice of the squad. The cards stand in a bar along the window's bottom edge, below the field.</summary>
internal static class SquadScreen
{
    private const float BarHeight = 510, WideBarHeight = 225;

    private static readonly (Plate Rarity, string Id, int Level, string Power)[] units =
    [
        (Legendary, "Bastion", 12, "3 120"), (Epic, "Volcano", 10, "2 480"), (Epic, "Glacier", 9, "2 210"),
        (Epic, "Tempest", 8, "1 960"), (Rare, "Prism", 7, "1 240"), (Uncommon, "Badger", 11, "1 470"),
        (Legendary, "Oracle", 5, "1 380"), (Rare, "Swift", 8, "1 190"), (Rare, "Breaker", 6, "980"),
        (Uncommon, "Otter", 9, "910"), (Common, "Tank", 12, "860"),
    ];

    [Template("Sketch/AutoSquad")]
    private static void Squad(CanvasRoot page) => page.Has(
        VersusBar("LEVEL 18", Artwork.Unit("Bastion", 30), "9 770", Artwork.EnemyUnit("Titan", -30), "11 950",
            HealthBalance(0.45f)),
        CloseButton().At(TopRight(80, 262).AtWindow()).Wide(TopRight(60, 60).AtWindow(), 0.8f),
        Panel(BarSurface, AlongBottom(BarHeight, -20),
                new Mask().At(Stretch(12, 4, 12, 226)).Wide(Stretch(12, 4, 690, 20)).Has(Cards()),
                Button(Blue, "QUICK DEPLOY").At(Bottom(118, -300)).WithWidth(430).Wide(Right(546, 8), 0.6f),
                MainButton("FIGHT!", "Swords").At(Bottom(120, 230)).WithWidth(560).Wide(Right(206, 8), 0.66f))
            .Wide(AlongBottom(WideBarHeight, -20)));

    // The first units are on the field, except the one that is being dragged there.
    private static Row Cards() => new Row { Spacing = 14, Alignment = new Vector2(0, 0.5f), Padding = new Padding(16, 0, 0, 0) }
        .At(Stretch()).Wide(Shrunk(0.76f), 0.76f).Has([.. units.Select((unit, i) =>
            View(Box(186, 240),
                    SquadCard(Artwork.Unit(unit.Id), EmptyImage(), $"Lv. {unit.Level}", unit.Power, i < 5 ? "Selected" : ""))
                .WithStates(i < 5 ? StateRole.Selected : StateRole.Idle, i < 5 ? StateRole.Idle : StateRole.Selected)
                .WithStates([.. RarityStates.OrderByDescending(
                    role => RarityStates[Rarities.ToList().IndexOf(unit.Rarity)] == role)]))]);
}

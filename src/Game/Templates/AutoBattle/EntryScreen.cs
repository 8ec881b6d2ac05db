using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>
/// The controls over the <see cref="Roadmap"/>. A narrow window stacks them in a bar at the bottom; a wide one has the player's
/// goods on the left, the enemy on the right and the road between them.
/// </summary>
internal static class EntryScreen
{
    private const float BarHeight = 660, WideScale = 0.76f;

    private static readonly (Plate Rarity, string Id, int Level)[] enemies =
        [(Rare, "Anvil", 10), (Relic, "Titan", 13), (Rare, "Breaker", 9), (Epic, "Conductor", 11), (Legendary, "Comet", 8)];

    [Template("Sketch/AutoEntry")]
    private static void Entry(CanvasRoot page) => page.Has(
        Counter("Star", "1 240").At(TopLeft(186, 66).AtWindow()).Wide(TopLeft(156, 58).AtWindow(), WideScale),
        Counter("Diamond", "345").At(TopLeft(520, 66).AtWindow()).Wide(TopLeft(406, 58).AtWindow(), WideScale),
        HelpButton().At(TopRight(180, 70).AtWindow()).Wide(TopRight(138, 58).AtWindow(), WideScale),
        CloseButton().At(TopRight(76, 70).AtWindow()).Wide(TopRight(60, 58).AtWindow(), WideScale),
        Ribbon(Blue, "BATTLE ROAD", 820, 164).At(Top(206)).Wide(Top(80).AtWindow(), WideScale),
        Shortcut(Sunset, "Gift", "SHOP").Has(Badge()).At(TopLeft(110, 400)).Wide(TopLeft(94, 190).AtWindow(), WideScale),
        Panel(BarSurface, AlongBottom(BarHeight, -20)).NotInWide(),
        NextSquad(),
        LevelChestPanel("EpicChest", "Chest at level 20", 0.4f, "2 / 5", 1016).At(Bottom(312).AtWindow())
            .Wide(BottomLeft(284, 90).Sized(670, 168).AtWindow(), WideScale),
        IdleIncomeButton().At(Bottom(112, -343).AtWindow()).NotInWide(),
        IdleIncomePanel().At(BottomLeft(284, 408).AtWindow()).OnlyInWide(),
        TwoLineButton(Gold, "FIGHT!", "LEVEL 18", "Swords").WithWidth(660).At(Bottom(112, 178).AtWindow())
            .Wide(BottomRight(364, 106).Sized(870, 190).AtWindow(), WideScale));

    private static Control NextSquad() => Group(Bottom(530).Sized(1080, 220).AtWindow(),
            Frame(Stretch()).OnlyInWide(),
            Tag(Red, "NEXT SQUAD", Medium).WithWidth(290).At(TopLeft(176, 4)).Wide(Top(6), 1.2f),
            Chip("Power", "11 950", Large).WithWidth(270).At(TopRight(170, 2)).Wide(Top(96)),
            new Row { Spacing = 12 }.At(Bottom(86).Sized(1040, 150)).Wide(Bottom(112)).Has([.. enemies.Select(unit =>
                UnitTile(unit.Rarity, Artwork.EnemyUnit(unit.Id), $"Lv. {unit.Level}", size: 150))]))
        .Wide(BottomRight(364, 346).Sized(870, 350).AtWindow(), WideScale);

    private static Button IdleIncomeButton() => CustomButton(Green, 330, 168,
        CardLight(Cream), Art("CoinCart", Left(96, 8).Sized(176, 140)),
        Text(Medium.On(Green), Stretch(176, 14, 12, 92), "PATROL"),
        Text(Medium with { Color = Yellow }, Stretch(176, 74, 12, 32), "5h 12m")).Has(Badge());

    private static Image IdleIncomePanel() => Frame(Box(670, 600),
        Showcase(Lagoon, Stretch(36, 70, 36, 250), Rays(Box(900, 900), Cream, 0.6f, 0.4f),
            Art("CoinCart", Center(0, -16).Sized(300, 230)), Sparkles(Stretch(40, 20, 40, 20), 6, 48)),
        Tag(Teal, "IDLE INCOME", Large).At(Top(6)).WithWidth(420),
        Amount("Star", "124 / h", Large).At(Top(108)),
        ProgressBar(Green, 0.65f, "5h 12m / 8h", height: 54).At(Bottom(212)).WithWidth(592),
        Button(Green, "PATROL", "Star").At(Bottom(108)).WithWidth(592).Has(Badge())).Scaled(WideScale);
}

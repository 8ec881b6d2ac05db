/*
 * Shows the details of one unit in a dialog over a level background. As in the quest sample, the
 * scene template refers to the page template by its path. The dialog stacks a showcase with a
 * progress bar, a grid of stats, two abilities and the action buttons, from fixed values. Ability
 * gives both ability rows the same layout, and the caller picks the state.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class UnitSample
{
    [Template("Samples/Unit")]
    private static void Scene(Scene scene) => scene.Has(new LevelBackground("Samples/UnitPage"));

    /// <summary>
    /// The showcase stops 34 above the group's bottom, and the 60-high bar centred at 30 reaches up
    /// to 60, so they overlap by 26. Its value, 24 of 20, shows the bar with more than it needs.
    /// Stats without a last argument have no upgrade gain.
    /// </summary>
    [Template("Samples/UnitPage")]
    private static void Details(CanvasRoot page) => page.Has(
        Dialog(Epic, "STORM", CloseButton(),
            Group(Box(ContentWidth, 600),
                Showcase(Purple, Stretch(0, 0, 0, 34),
                    Hero(Artwork.UnitOnStand("Conductor"), Center(0, 8).Sized(660, 510), PinkLight),
                    LevelBadge(Blue, "6", size: 140).At(TopLeft(100, 100)),
                    Text(Small, TopLeft(100, 188).Sized(180, 40), "LEVEL"),
                    Tag(Epic, "EPIC").At(TopRight(126, 58)),
                    Chip(Artwork.Unit("Tank"), "TANK", Small).At(TopRight(118, 136)).WithWidth(190)),
                ProgressBar(Green, height: 60).Set(24, 20).At(Bottom(30)).Has(Art("Token", Left(0)), Art("Up", Right(4, 6)))),
            Grid(2,
                StatTile(Gold, "Flash", "Power", "1 840", "+160"),
                StatTile(Red, "Sword", "Damage", "128", "+12"),
                StatTile(Pink, "Heart", "Health", "640", "+58"),
                StatTile(Orange, "Reload", "Attack speed", "1.4", "+0.1"),
                StatTile(Teal, "Target", "Range", "2"),
                StatTile(Blue, "Speedometer", "Move speed", "1.2")),
            Ability(Violet, "LightningBolt", "Chain lightning", "Strikes jump to 3 enemies nearby", "Check"),
            Ability(Locked, "ShieldHalfFull", "Static shield", "Unlocks at level 10", "Lock").InState(RowState.Done),
            Row(
                Button(Blue, "USE").WithWidth(296),
                TwoLineButton(Green, "UPGRADE", "2 400", "Coin").WithWidth(580)
                    .Has(Chip("Experience", "+25", Small).At(TopRight(64, -6)).WithWidth(132)))),
        MenuSample.Counters());

    /// <summary>
    /// The mark is the name of a picture, such as a check or a lock. The locked look comes from the
    /// caller, which passes the Locked plate and sets the Done state on the returned row.
    /// </summary>
    private static StateView<RowState> Ability(Plate color, string icon, string name, string effect, string mark) => ListRow(
        Emblem(color, icon, size: 100).At(Left(72, 3)),
        RowText(name, TopLeft(466, 40).Sized(640, 54)),
        RowText(effect, TopLeft(466, 90).Sized(640, 44), Small),
        Art(mark, Right(70, 2).Sized(80, 80))).At(Box(ContentWidth, 134));
}

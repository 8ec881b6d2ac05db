/*
 * Builds the menu strip with its shop, main and garage buttons. Buttons lays the strip out, Item
 * makes each button with its icon, names, lock and badge, and Explained adds help to two of them.
 * Wide windows get another arrangement, set through Wide and WhenWide.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class BottomButtons
{
    // In a wide window, the buttons stand on the top bar.
    [Template("BottomButtons")]
    private static void Buttons(BottomButtonsWrapper buttons) => buttons
        .With(new DrawOrder { Order = ScreenOrders.Bars + 1 }, new Toolbar())
        .Has(buttons.bar = Group(Stretch(), buttons.strip = BottomBar(
            new Row { Spacing = 20, StretchesChildren = true, Padding = new Padding(24, 0, 24, 0) }.At(Stretch())
                .WhenWide((row, isWide) => row.Padding = isWide ? 0 : new Padding(24, 0, 24, 0)).Has(
                Item(MenuButtonType.Shop, "WoodChest").Explained("explain_shop", "explain_shop_notice"),
                Item(MenuButtonType.Main, "Swords"),
                Item(MenuButtonType.Garage, Artwork.Unit("Tank")).Explained("explain_garage", "explain_garage_notice"))))
            .With(new ControlGroup()));

    /// <summary>
    /// Call it on a button made by Item, since the badge must already be set. The locked hint is
    /// passed as a lambda and so is read when needed, not at build time.
    /// </summary>
    private static MenuButton Explained(this MenuButton item, string key, string badgeKey) =>
        item.Explained(key, item.notification, badgeKey, () => item.LockedHint);

    private static MenuButton Item(MenuButtonType type, Artwork picture)
    {
        // The two paddings, 44 and 96, are repeated in the WhenWide call below, which restores
        // them in a narrow window; change both together.
        var item = new MenuButton
        {
            menuButtonType = type,
            highlightColor = Color.White,
            notHighlightedColor = Color.White.WithAlpha(0),
            lockColor = Locked.Top,
            menuButtonClickedAudioKey = "ui_tap",
            defaultScale = 0.86f,
            highlightScale = 1.05f,
            defaultBottomPadding = 44,
            highlightBottomPadding = 96,
        };
        // In a wide window the icon group shrinks to 0.57, so 180 by 134 becomes about 103 by 76.
        // The badge inside is enlarged by 1.25 to make up for part of that, which leaves it at
        // about 0.71 of its size.
        return item.Named($"{type}").With(item.button = new Button(), item.layoutElement = new LayoutOverride { Width = 120 })
            .Has(
            item.idleNameText = Text(Medium, Bottom(34).Sized(240, 46)).Colored(Muted).Wide(Center(50).Sized(132, 46)),
            item.backgroundImage = MenuHighlight().Wide(Stretch(0, 5, 0, 5)),
            Group(Stretch(), item.layoutGroup = new Column().At(Stretch()).Has(Group(Box(180, 134),
                    item.iconImage = Art(picture, Box(180, 134)),
                    item.lockIcon = Art("Lock", BottomRight(24, 30).Sized(72, 72)).Inactive(),
                    item.notification = Badge().At(TopRight(12, 16)).Wide(TopRight(12, 24), 1.25f).Inactive())))
                .Wide(Left(50, 2).Sized(180, 134), 0.57f),
            item.buttonNameText = Text(Large.On(Blue), Bottom(44).Sized(340, 58)).With(item.textCanvasGroup = new ControlGroup())
                .Wide(Center(46).Sized(230, 58)),
            HoverHighlight())
            .WhenWide(isWide => item.SetIconPadding(isWide ? (0, 0) : (44, 96)));
    }
}

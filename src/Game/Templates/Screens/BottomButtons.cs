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
    [Template("BottomButtons")]
    private static void Buttons(BottomButtonsWrapper buttons) => buttons.With(new DrawOrder { Order = ScreenOrders.Bars }).Has(
        buttons.bar = Group(Stretch(), BottomBar(
            new Row { Spacing = 20, StretchesChildren = true, Padding = new Padding(24, 0, 24, 0) }.At(Stretch()).Has(
                Item(MenuButtonType.Shop, "WoodChest"),
                Item(MenuButtonType.Main, "Swords"),
                Item(MenuButtonType.Garage, Artwork.Unit("Tank"))))));

    private static MenuButton Item(MenuButtonType type, Artwork picture)
    {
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
        return item.Named($"{type}").With(item.button = new Button(), item.layoutElement = new LayoutOverride { Width = 120 })
            .Has(
            item.idleNameText = Text(Medium, Bottom(34).Sized(240, 46)).Colored(Muted),
            item.backgroundImage = MenuHighlight(),
            item.layoutGroup = new Column().At(Stretch()).Has(Group(Box(180, 134),
                item.iconImage = Art(picture, Box(180, 134)),
                item.lockIcon = Art("Lock", BottomRight(24, 30).Sized(72, 72)).Inactive(),
                item.notification = Badge().At(TopRight(12, 16)).Inactive())),
            item.buttonNameText = Text(Large.On(Blue), Bottom(44).Sized(340, 58)).With(item.textCanvasGroup = new ControlGroup()),
            HoverHighlight());
    }
}

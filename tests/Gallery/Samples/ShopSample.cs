/*
 * Composes a shop page: scenery at the sides, a scrolling list of offers, and fixed bars above and
 * below it. Offer and Chest build the two richer kinds of card, while the plain products come
 * straight from the kit. The counters and the navigation are shared with the menu sample, so a
 * change there shows here too.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class ShopSample
{
    /// <summary>
    /// The list is inset by the heights of the two bars, plus 56 at the top, so its resting area
    /// stays clear of them. The awning and bars are added after the list.
    /// </summary>
    [Template("Samples/Shop")]
    private static void Shop(CanvasRoot page) => page.Has(Page(BluePage,
        SideScenery(-1, "Coins3", "Coin"),
        SideScenery(1, "Diamonds3", "Diamond"),
        ScrollList(Stretch(0, TopBarHeight + 56, 0, BottomBarHeight),
            Offer(),
            SectionTitle(Blue, "CHESTS"),
            Row(
                Chest(Rare, "RareChest", "RARE CHEST", "12 tokens", CompactButton(Green, "FREE", "Ad").Has(Badge())),
                Chest(Epic, "EpicChest", "EPIC CHEST", "40 tokens", CompactButton(Green, "240", "Diamond"))),
            SectionTitle(Blue, "DIAMONDS"),
            Row(
                ProductCard(Indigo, "Diamonds1", "100", CompactButton(Green, "$0.99")),
                ProductCard(Indigo, "Diamonds2", "300", CompactButton(Green, "$2.49"), tier: 1),
                ProductCard(Indigo, "Diamonds3", "1 200", CompactButton(Green, "$7.99"), tier: 2)),
            SectionTitle(Blue, "COINS"),
            Row(
                ProductCard(Lagoon, "Coins1", "1 000", CompactButton(Green, "40", "Diamond")),
                ProductCard(Lagoon, "Coins2", "5 000", CompactButton(Green, "180", "Diamond"), tier: 1),
                ProductCard(Lagoon, "Coins3", "20 000", CompactButton(Green, "600", "Diamond"), tier: 2))),
        Awning(),
        TopBar(MenuSample.Counters()),
        MenuSample.Navigation(selected: 0)));

    /// <summary>
    /// The hero picture takes the left part of the 1000-wide card, so the title, amounts and price
    /// are placed to the right of it.
    /// </summary>
    private static Image Offer() =>
        Showcase(Sunset, Box(1000, 300), Hero(Artwork.Unit("Conductor"), Left(160).Sized(280, 270), WarmLight)).Has(
            Art("Coins1", BottomLeft(290, 70).Sized(140, 110)),
            Text(Heading.On(Sunset), TopLeft(600, 48).Sized(440, 70), "STARTER PACK").AlignLeft(),
            Row(Amount("Coin", "5 000"), Amount("Diamond", "300"), Amount("Token", "20")).At(TopLeft(590, 114)),
            TimerChip("23h 14m").At(BottomLeft(516, 80)).WithWidth(240),
            Button(Gold, "$1.99").At(BottomRight(178, 84)).WithWidth(310),
            ProfitBadge("450%", "VALUE", size: 180).At(TopRight(70, 72)));

    /// <summary>
    /// The rarity plate sets the background, the glow behind the chest and the text styles, so one
    /// argument recolours the card. The caller makes the price button and may add a badge to it,
    /// but its place and width are set here. Two cards take 2 * 488 = 976 of the list's width.
    /// </summary>
    private static Image Chest(Plate rarity, string chest, string name, string contents, Button price) =>
        Showcase(rarity, Box(488, 256), Hero(chest, Left(118, 2).Sized(216, 204), rarity.Top)).Has(
            Text(Medium.On(rarity), TopRight(132, 46).Sized(240, 56), name),
            Amount("Token", contents, Small.On(rarity)).At(TopRight(132, 104)),
            price.At(BottomRight(130, 66)).WithWidth(220));
}

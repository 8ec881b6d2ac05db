/*
 * Builds the main menu's side buttons for the starter pack, no-ads, special, unit pack and upgrade
 * pack offers. Each template fills the fields of its button component while composing the
 * arguments of AsSideButton, then attaches an explanation key with Explained. The two unit offers
 * share UnitButton, which adds rarity data, a frame, an amount text and a timer.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Screens;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

/// <summary>An activity selects its button by the last segment of the key, in "mainButtonPath".</summary>
internal static class OfferMenuButtons
{
    [Template("MenuButtons/StarterPackOfferButton")]
    private static void StarterPack(StarterPackOfferButton button) =>
        button.AsSideButton(Orange, Artwork.Unit("Anvil"), button.headerText = Text(), button.timerView = SideTimer())
            .Explained("explain_starter_pack");

    [Template("MenuButtons/NoAdsOfferButton")]
    private static void NoAds(NoAdsOfferButton button) => button.AsSideButton(
            Lagoon, EmptyImage().Has(OfferItems.NoAdsPicture(84)), button.descriptionText = Text(),
            Flag(button.headerText = Text()))
        .Explained("explain_no_ads");

    [Template("MenuButtons/SpecialOfferButton")]
    private static void Special(SpecialOfferButton button)
    {
        (button.epicUnitIcon, button.legendaryUnitIcon) = (RewardCards.Loot("EpicChest"), RewardCards.Loot("OpenEpicChest"));
        // Has to exist before the AsSideButton call, whose arguments read its text and attach the
        // view to the flag.
        button.profitView = new ProfitView { text = Text() };
        button.AsSideButton(Sunset, button.icon = EmptyImage(), Localize("special_offer_button"),
                Flag(button.profitView.text).With(button.profitView), button.timerView = SideTimer())
            .Explained("explain_special_offer");
    }

    /// <summary>
    /// The particle group and the flag are arguments, so particleParent and newText are already
    /// assigned when UnitButton starts.
    /// </summary>
    [Template("MenuButtons/UnitPackOfferButton")]
    private static void UnitPack(UnitPackOfferButton button) =>
        UnitButton(button, "explain_unit_pack", button.particleParent = Group(Stretch(12)), Flag(button.newText = Text()));

    [Template("MenuButtons/UpgradePackOfferButton")]
    private static void UpgradePack(UpgradePackOfferButton button) =>
        UnitButton(button, "explain_upgrade_pack", Art("Up", TopRight(8, 12).Sized(56, 62)));

    /// <summary>
    /// Common part of the unit offer buttons. The extra parts follow the amount text and the timer
    /// in the child list.
    /// </summary>
    private static void UnitButton(UnitOfferButton button, string explanationKey, params Component[] parts)
    {
        button.raritiesData = OfferItems.RarityLooks;
        button.frameImage = Panel(Common, Stretch(4, -3, 4, 0));
        // The icon is a child of the picture, and its negative margin lets it reach slightly past
        // the picture's edges.
        var picture = EmptyImage().Has(button.iconImage = EmptyImage(Stretch(-4)));
        button.amountUnitsText = Text(Small, BottomRight(40, 52).Sized(80, 40));
        button.AsSideButton(Night, picture, button.headerText = Text(),
            [button.amountUnitsText, button.timerView = SideTimer(), .. parts]).Explained(explanationKey);
        // The frame can be attached only now, because the picture has no parent until AsSideButton
        // has placed it. Has appends the frame, so index 0 then moves it ahead of the picture in
        // child order.
        picture.Object.Parent!.Has(button.frameImage);
        button.frameImage.Object.SiblingIndex = 0;
    }

    private static Image Flag(Label text) => Tag(Red, text, Small).At(Top(4).Sized(160, 42));
}

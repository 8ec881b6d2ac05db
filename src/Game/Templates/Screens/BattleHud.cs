/*
 * Builds the display shown during a battle: a bar with the level name and the owners' shares, a
 * restart button and a place for the ability button. Core lays out the screen, and SharesBar makes
 * the bar for it. The ability button and the single share are templates of their own, fetched by
 * key and handed over as patterns to create from.
 */
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class BattleHud
{
    [Template("Layouts/CoreLayout")]
    private static void Core(CoreLayout screen)
    {
        (screen.CurrencyCounters, screen.CanCounterOpenShop, screen.HasSettingButton) = (CounterType.Soft, false, true);
        (screen.openAudioKey, screen.restartLevelSoundKey) = ("", "ui_menu_close");
        screen.abilityButtonTemplate = Host.Current.Assets.Get<AbilityButton>("Battle/AbilityButton");
        screen.At(Stretch()).Has(
            BattleBar(screen.levelNameText = Text(), screen.sharesBar = SharesBar()),
            screen.versionText = Text(Small, Bottom(60).Sized(500, 90).AtWindow()),
            screen.restartButton = IconButton(Grey, "Restart", 120).At(BottomLeft(125, 135).AtWindow()),
            screen.abilitiesParent = Group(BottomRight(170, 190).Sized(220, 220).AtWindow()));
    }

    /// <summary>
    /// Price and free use are separate groups in the same button, so either can be shown alone.
    /// </summary>
    [Template("Battle/AbilityButton")]
    private static void Ability(AbilityButton view) => view.At(Center().Sized(220, 220)).Has(
        view.abilityButton = AbilityButton(
            view.icon = EmptyImage(),
            view.background = EmptyImage(),
            view.priceParent = Amount("Coin", view.priceText = Text(), Large),
            view.freeUseParent = Group(Stretch(),
                view.freeText = Text(Large, Stretch()),
                view.useText = Text(Large, Center(-140, 270).Sized(460, 64))))).notEnoughCoinsColor = Negative;

    /// <summary>
    /// Every share covers the full parent, so its portion shows through the fill and not through
    /// its width.
    /// </summary>
    [Template("Battle/OwnerShare")]
    private static void OwnerShare(Image bar) => bar.At(Stretch()).FillMode = FillMode.Bar;

    private static OwnerSharesBar SharesBar()
    {
        // Needs a variable, because the next statement sets progressParent on the bar while adding
        // it as a child.
        var bar = new OwnerSharesBar { barTemplate = Host.Current.Assets.Get<Image>("Battle/OwnerShare") };
        return bar.Has(bar.progressParent = Group(Stretch()));
    }
}

/*
 * Builds the battle's overlay: the bar with level name and shares, boss bars and warnings, the
 * restart button and the place for abilities. Core assembles the screen and takes the larger parts
 * from Threats and SharesBar. Repeated pieces, such as ability buttons, boss bars and owner
 * shares, are templates of their own, which Core and the two helpers load by key and store in the
 * views. A key therefore has to change in both places.
 */
using Skirmish.Engine.Input;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle;

internal static class BattleHud
{
    /// <summary>
    /// The restart button carries two captions, kept in menuLook and restartLook. Its explanation
    /// is passed as a function, so the text is read when asked for and not while the screen is
    /// built. The group for abilities is 220 × 220, the size of the ability button template.
    /// </summary>
    [Template("Layouts/CoreLayout")]
    private static void Core(CoreLayout screen)
    {
        screen.CurrencyCounters = CounterType.Soft;
        screen.CanCounterOpenShop = false;
        screen.HasSettingButton = true;
        screen.openAudioKey = "";
        screen.restartLevelSoundKey = "ui_menu_close";
        screen.abilityButtonTemplate = Host.Current.Assets.Get<AbilityButton>("Battle/AbilityButton");
        screen.At(Stretch()).With(new Toolbar()).Has(
            BattleBar(screen.levelNameText = Text(), screen.sharesBar = SharesBar()).Explained("explain_shares"),
            screen.threatsView = Threats(),
            screen.versionText = Text(Small, Bottom(60).Sized(500, 90).AtWindow()),
            screen.restartButton = CustomButton(Grey, 184, 130,
                    screen.menuLook = HudCaption("Home", Localize("battle_to_menu")),
                    screen.restartLook = HudCaption("Restart", Localize("battle_restart"))).At(BottomLeft(136, 135).AtWindow())
                .Explained(() => screen.RestartExplanation)
                .Wide(BottomLeft(98, 90).AtWindow(), HudScale),
            screen.abilitiesParent = Group(BottomRight(170, 190).Sized(220, 220).AtWindow())
                .Wide(BottomRight(140, 140).AtWindow(), 0.9f));
    }

    /// <summary>
    /// Price and free use are separate groups on the same button, each kept in a field. The key is
    /// fixed here, so buttons made from this template share the digit 1, and the key cap has to
    /// name the same key as OnKey.
    /// </summary>
    [Template("Battle/AbilityButton")]
    private static void Ability(AbilityButton view)
    {
        view.notEnoughCoinsColor = Worse;
        view.At(Center().Sized(220, 220)).Has(view.abilityButton = AbilityButton(
                view.icon = EmptyImage(),
                view.background = EmptyImage(),
                view.priceParent = Amount("Coin", view.priceText = Text(), Large),
                view.freeUseParent = Group(Stretch(),
                    view.freeText = Text(Large, Stretch()),
                    view.useText = Text(Heading, Center(-170, 240).Sized(560, 76))))
            .OnKey(Key.Digit1).Has(KeyCap(Key.Digit1)).Explained(() => view.Explanation));
    }

    [Asset("Abilities/AirstrikeIcon")]
    private static Sprite AirstrikeIcon() => Artwork.Plane.Render(new Vector2(200, 150));

    /// <summary>
    /// A share covers the whole bar and gets its visible length from the fill, not from its box.
    /// </summary>
    [Template("Battle/OwnerShare")]
    private static void OwnerShare(Image bar) => bar.At(Stretch()).FillMode = FillMode.Bar;

    /// <summary>
    /// The badge covers 0 to 62 from the left and the bar starts at 38, so the two overlap by 24.
    /// The insets of 12 leave 48 of the 72 in height, which matches the height given to the bar.
    /// </summary>
    [Template("Battle/BossBar")]
    private static void Boss(BossBar view) => view.At(Box(340, 72)).Has(
        view.bar = ProgressBar(Tintable, 1, height: 48).At(Stretch(38, 12, 0, 12)), BossBadge(62).At(Left(31)));

    /// <param name="top">
    /// The place of the boss bars and of the last targets below the window's edge. In a wide window they are in the corner, where
    /// neither the map nor a hint is.
    /// </param>
    public static ThreatsView Threats(float top = 160)
    {
        var assets = Host.Current.Assets;
        var view = new ThreatsView
        {
            bossBarTemplate = assets.Get<BossBar>("Battle/BossBar"),
            spawnMarkTemplate = assets.Get<Model>("Effects/BossSpawnMark.prefab"),
            targetMarkTemplate = assets.Get<Model>("Effects/LastTargetMark.prefab"),
            warningSoundKey = "boss_warning",
        };
        // The view spans the whole screen, so it must not receive the pointer, or it would lie
        // between the player and the map. The targets chip starts inactive and shares its row with
        // the boss bars; the row is centred normally and aligned left once a wide window moves it
        // to the corner.
        return view.At(Stretch()).With(new ControlGroup { ReceivesPointer = false }).Has(
            view.barsParent = Row(view.targetsPanel = StatusChip("Crosshairs", view.targetsText = Text()).Inactive())
                .At(Top(top).Sized(1000, 72).AtWindow()).Wide(TopLeft(360, 52).AtWindow(), HudScale)
                .WhenWide((row, isWide) => row.Alignment = new Vector2(isWide ? 0 : 0.5f, 0.5f)),
            WarningBanner(Localize("battle_boss_warning"), view.warningText = Text(), out view.warningAnimation));
    }

    private static OwnerSharesBar SharesBar()
    {
        // The bar needs both the template and the parent for its shares, and the parent is also
        // its child.
        var bar = new OwnerSharesBar { barTemplate = Host.Current.Assets.Get<Image>("Battle/OwnerShare") };
        return bar.Has(bar.progressParent = Group(Stretch()));
    }
}

/*
 * Builds the control trees for the entry layout and for one enemy card, and hands the parts that
 * change at run time to the fields of the view objects. Screen fills the layout's fields and then
 * composes its tree, taking the squad, the two forms of the idle income and the developer buttons
 * from the helpers below. Places come in pairs: At gives the narrow one, and Wide the one for a
 * wide window, often with a scale. NotInWide and OnlyInWide choose between controls that belong to
 * one shape of window.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.AutoBattle.Chests;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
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
    /// <summary>
    /// One constant serves the Template attribute on Enemy and the asset lookup in Screen, so the
    /// key that the card is built under and the key it is fetched by can't drift apart.
    /// </summary>
    private const string CardKey = "Items/AutoBattlerEnemyUnitView";
    /// <summary>
    /// TileSize is both the height of the row of enemies and the side of one card, so a card fills
    /// the height of the row. BarHeight matters only in a narrow window, because the panel that
    /// uses it is hidden in a wide one.
    /// </summary>
    private const float BarHeight = 660, WideScale = 0.76f, TileSize = 150;

    /// <summary>
    /// The fields are set before the tree because the tree reads unitsParent and levelChestView
    /// back from the screen; composing it first would pass on whatever these fields held before.
    /// </summary>
    [Template("Layouts/AutoBattlerPreviewLayout")]
    private static void Screen(AutoBattlerPreviewLayout screen)
    {
        screen.CurrencyCounters = CounterType.EventCoins | CounterType.Hard;
        screen.cardViewPrefab = Host.Current.Assets.Get<AutoBattlerMainUnitView>(CardKey);
        screen.enemyIcons = Host.Current.Assets.Get<SpriteAtlas>("EnemyUnitIconsAtlas");
        // This row becomes a child of the group made by NextSquad, so its places are relative to
        // that group. Six cards of 150 with five gaps of 12 take 960 of the 1040 units; a seventh
        // would need 1122.
        screen.unitsParent = new Row { Spacing = 12 }.At(Bottom(86).Sized(1040, TileSize)).Wide(Bottom(112));
        screen.levelChestView = Template.Nest<LevelChestView>("Items/LevelChestView");
        // The same ControlGroup is attached to the root group at the end of the tree, so what the
        // layout does through this field acts on the root of the controls.
        screen.rootCanvasGroup = new ControlGroup();
        screen.component = screen.AsView(Group(Stretch(),
                Ribbon(Blue, Text().As(TextRole.Header), 820, 164).At(Top(206)).Wide(Top(80).AtWindow(), WideScale),
                HelpButton().As(ButtonRole.Info).At(TopRight(180, 70).AtWindow()).Wide(TopRight(56, 142).AtWindow(), WideScale),
                CloseButton().As(ButtonRole.Close).At(TopRight(76, 70).AtWindow()).Wide(TopRight(56, 47).AtWindow(), 0.8f),
                Shortcut(Sunset, "Gift", Localize("auto_battler_meta_shop_button")).As(ButtonRole.ShopButton)
                    .Explained("explain_event_coins").At(TopLeft(110, 400)).Wide(TopLeft(94, 190).AtWindow(), WideScale),
                DeveloperButtons(),
                Panel(BarSurface, AlongBottom(BarHeight, -20)).NotInWide(),
                NextSquad(screen.unitsParent),
                screen.levelChestView.At(Bottom(312).Sized(1016, 168).AtWindow())
                    .Wide(BottomLeft(284, 90).Sized(670, 168).AtWindow(), WideScale),
                IdleIncomeButton().At(Bottom(112, -343).AtWindow()).NotInWide(),
                IdleIncomePanel().At(BottomLeft(284, 408).AtWindow()).OnlyInWide(),
                NextSquadButton(Text().As(TextRole.Start), Text().As(TextRole.Level), Text().As(TextRole.Level), 660)
                    .As(ButtonRole.Open).At(Bottom(112, 178).AtWindow())
                    .Wide(BottomRight(364, 106).Sized(870, 190).AtWindow(), WideScale))
            .With(screen.rootCanvasGroup));
    }

    /// <summary>An enemy of the next level.</summary>
    [Template(CardKey)]
    private static void Enemy(AutoBattlerMainUnitView card) => card.component = card.At(Box(TileSize, TileSize)).AsView(
            new Button().As(ButtonRole.Action).At(Stretch()).Has(
                UnitTile(Common, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Level), TileSize).ColoredByRarity(),
                HoverHighlight()),
            Group(Stretch()).As(InnerComponentRole.Unknown).Inactive(),
            EmptyImage().As(ImageRole.UnitType).Inactive())
        .WithStates(StateRole.Idle, StateRole.Selected).WithStates(RarityStates);

    /// <summary>
    /// The passed row is added as a child, so it moves and scales with the group. A narrow window
    /// has the tag and the power chip side by side over the cards; a wide one stacks them in the
    /// middle and shows the frame behind.
    /// </summary>
    private static Control NextSquad(Control units) => Group(Bottom(530).Sized(1080, 220).AtWindow(),
            Frame(Stretch()).OnlyInWide(),
            Tag(Red, Localize("auto_battler_meta_next_squad"), Medium).WithWidth(290).At(TopLeft(176, 4)).Wide(Top(6), 1.2f),
            Chip("Power", Text().As(TextRole.CombatPower), Large).WithWidth(270).At(TopRight(170, 2)).Wide(Top(96)),
            units)
        .Wide(BottomRight(364, 346).Sized(870, 350).AtWindow(), WideScale);

    /// <summary>
    /// The narrow form of the idle income, where the whole button claims. It shows only the elapsed
    /// time, yet IdleIncomeProgress also has fields for the rate and a bar, so these two sit in an
    /// inactive group and the fields still hold real controls.
    /// </summary>
    private static Button IdleIncomeButton()
    {
        var (elapsed, rate) = (Text(), Text());
        var progress = new IdleIncomeProgress { elapsedText = elapsed, rateText = rate, progressBar = ProgressBar(Green) };
        return CustomButton(Green, 330, 168,
                CardLight(Cream), Art("CoinCart", Left(96, 8).Sized(176, 140)),
                IdleIncomeView(
                    Text(Medium.On(Green), Stretch(172, 26, 18, 80)).As(TextRole.Header),
                    elapsed.Styled(Medium).Colored(Yellow).At(Stretch(172, 78, 18, 28))),
                Group(Stretch(), rate, progress.progressBar).Inactive())
            .As(ButtonRole.Claim).With(progress);
    }

    /// <summary>
    /// The wide form, which reverses the choice: the rate and the bar are shown and the elapsed
    /// time is kept inactive. The claim role is on the inner button instead of the frame. Both
    /// forms are in the tree of Screen at once, each with its own IdleIncomeProgress.
    /// </summary>
    private static Image IdleIncomePanel()
    {
        var elapsed = Text();
        var rate = Text();
        var bar = ProgressBar(Green, height: 54);
        var progress = new IdleIncomeProgress { elapsedText = elapsed, rateText = rate, progressBar = bar };
        // Screen places this panel without a scale, so the scale is applied here at the end: 670
        // by 600 becomes about 509 by 456, as wide as the chest, which is also 670 at the same
        // scale.
        return Frame(Box(670, 600),
                Showcase(Lagoon, Stretch(36, 70, 36, 250), Rays(Box(900, 900), Cream, 0.6f, 0.4f),
                    Art("CoinCart", Center(0, -16).Sized(300, 230)), Sparkles(Stretch(40, 20, 40, 20), 6, 48)),
                Tag(Teal, Localize("auto_battler_meta_idle_income"), Large).At(Top(6)).WithWidth(420),
                Amount("Star", rate, Large).At(Top(108)),
                bar.At(Bottom(212)).WithWidth(592),
                CustomButton(Green, 592, 120, IdleIncomeView(
                    Text(Heading.On(Green), Stretch(24, 0, 24, 0)).As(TextRole.Header))).As(ButtonRole.Claim).At(Bottom(108)),
                Group(Stretch(), elapsed).Inactive())
            .With(progress).Scaled(WideScale);
    }

    /// <summary>The part of a button that shows whether the income is full.</summary>
    private static StatefulComponent IdleIncomeView(params ReadOnlySpan<Component> parts) => View(Stretch(), parts)
        .Has(FocusFrame().VisibleIn(StateRole.Complete), Badge().As(ObjectRole.Notification))
        .WithStates(StateRole.Idle, StateRole.Complete).As(InnerComponentRole.Unknown);

    /// <summary>
    /// Three buttons of 84 take 252 of the row's 300 units, which leaves 48 for the gaps. Only
    /// their roles tell the layout what each one does.
    /// </summary>
    private static Row DeveloperButtons() => Row(
            IconButton(Grey, "ChevronLeft", 84).As(ButtonRole.Back), IconButton(Grey, "Play", 84).As(ButtonRole.Action),
            IconButton(Grey, "ChevronRight", 84).As(ButtonRole.Continue))
        .At(TopRight(170, 400).Sized(300, 90)).Wide(TopRight(260, 150).Sized(300, 90).AtWindow(), WideScale);
}

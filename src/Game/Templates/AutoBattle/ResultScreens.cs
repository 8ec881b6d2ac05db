/*
 * Builds the win and the defeat of a fight in one tree and lets the state of the layout choose
 * which one is seen. Result sets the sounds, the haptics and the function that draws the squad,
 * then adds Win, Lose and WinHeader as siblings that are each visible in one state. Win and Lose
 * store their empty squad images in the layout while they are built. Roles such as Level, Header
 * and Description occur in both halves, so a new text for one result usually needs its twin in the
 * other.
 */
using Skirmish.Framework.Haptics;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The result of a fight, over the dimmed field.</summary>
internal static class ResultScreens
{
    [Template("Layouts/ResultAutoBattlerLayout")]
    private static void Result(ResultAutoBattlerLayout screen)
    {
        // All three currencies are shown, but the next line keeps their counters from opening the
        // shop over the result.
        screen.CurrencyCounters = CounterType.Soft | CounterType.Hard | CounterType.EventCoins;
        screen.CanCounterOpenShop = false;
        screen.openAudioKey = "";
        screen.closeAudioKey = "";
        (screen.winAudio, screen.loseAudio) = (["win"], ["lose"]);
        (screen.winHaptic, screen.loseHaptic) = (HapticPreset.Success, HapticPreset.Failure);
        screen.rewardViews = Host.Current.Assets.Get<RewardViews>("RewardViews");
        // The layout gets a function because the units and the outcome aren't known while the
        // template is built. Both outcomes are drawn at 860 by 560, the size of the group that
        // holds the picture in Lose; change them together to keep the proportions.
        screen.createSquadPicture = (ids, isWin) =>
            (isWin ? Podium.Squad(ids) : Podium.BeatenSquad(ids)).Render(new Vector2(860, 560));
        // The group starts with an alpha of 0, so the screen is transparent until the alpha is
        // raised, which this class doesn't do. WinHeader comes last among the siblings, so that it
        // lies over all of Win.
        screen.component = screen.At(Stretch()).With(new ControlGroup { Alpha = 0 })
            .AsView(Win(screen).VisibleIn(StateRole.ResultWin), Lose(screen).VisibleIn(StateRole.ResultLose),
                WinHeader().VisibleIn(StateRole.ResultWin))
            .WithStates(StateRole.ResultWin, StateRole.ResultLose);
    }

    /// <summary>
    /// In a wide window the column moves to the right half. RightHalf counts upwards where Top
    /// counts downwards: the frame and the two buttons go from 1120, 1608 and 1780 to 80, -356 and
    /// -520, which keeps their order. Cancel is bound to the plain claim button, so backing out
    /// takes the reward without the offer of the main button.
    /// </summary>
    private static Control Win(ResultAutoBattlerLayout screen) => Group(Stretch(),
        Celebration(screen.winSquad = EmptyImage(), Cyan),
        Frame(Top(1120).Sized(900, 760),
            Text(Heading, Top(116).Sized(700, 70)).Colored(Cream).As(TextRole.Level),
            View(Stretch(), Text(Small, Top(170).Sized(700, 40)).Colored(Muted).As(TextRole.Header), IncomeGain().At(Top(632)))
                .As(InnerComponentRole.Body),
            SectionTitle(Teal, Text().As(TextRole.Description), 760).At(Top(232)),
            new Row { KeepsChildSizes = true, Spacing = 20 }.At(Top(404).Sized(740, 252)).With(new ContainerView())
                .As(ContainerRole.Container)).Wide(RightHalf(80), 0.88f),
        MainButton(Text().As(TextRole.Claim), EmptyImage()).As(ButtonRole.Buy).At(Top(1608)).Wide(RightHalf(-356))
            .Has(Art("Ad", Left(100).Sized(100, 100)).As(ObjectRole.Ads),
                Art("Crown", Left(100).Sized(100, 100)).As(ObjectRole.Vip)),
        Button(Grey, Text().As(TextRole.Action)).As(ButtonRole.Claim).Cancels().At(Top(1780))
            .Wide(RightHalf(-520)));

    // Above the frame, which follows the picture of the squad.
    private static Control WinHeader() => Group(Stretch(),
        Ribbon(Red, Text().As(TextRole.Header), 1040, 230).At(Top(744)).Wide(RightHalf(420))
            .With(TimelinePresets.Pop(from: 0.7f, seconds: 0.35).PlayOnEnable()).As(InnerComponentRole.Header));

    /// <summary>
    /// The order of the children is the order of the layers: the dimmed field, the glow, the squad,
    /// the frame, and then the ribbon over the frame's top edge. The drop animation is on the
    /// picture, while the place and the scale of 1.15 are on the group around it, so each acts on
    /// its own control. Cancel goes to the back button, not to the restart.
    /// </summary>
    private static Control Lose(ResultAutoBattlerLayout screen) => Group(Stretch(),
        Dim(),
        Glow(Top(520).Sized(1800, 1500), Red.Bottom, 0.5f).Wide(LeftHalf()),
        Group(Top(520).Sized(860, 560), (screen.loseSquad = EmptyImage(Stretch())).Greyed()
            .With(TimelinePresets.Drop(seconds: 0.6).PlayOnEnable())).Wide(LeftHalf(-20), 1.15f),
        Frame(Top(1180).Sized(900, 600),
            Text(Heading, Top(130).Sized(700, 70)).Colored(Cream).As(TextRole.Level),
            View(Stretch(), Text(Medium, Top(214).Sized(820, 96)).As(TextRole.Header)).As(InnerComponentRole.Body),
            SectionTitle(Violet, Text().As(TextRole.Description), 760).At(Top(322)),
            Row(Button(Blue, Text().As(TextRole.GarageButton), Artwork.Unit("Tank")).As(ButtonRole.GarageButton),
                Button(Blue, Text().As(TextRole.ShopButton), "WoodChest").As(ButtonRole.ShopButton))
                .At(Top(456).Sized(840, 130)))
            .Wide(RightHalf(130), 0.88f),
        Ribbon(Grey, Text().As(TextRole.Header), 1040, 230).At(Top(880)).Wide(RightHalf(420)).As(InnerComponentRole.Header),
        MainButton(Text().As(TextRole.Restart)).As(ButtonRole.Continue).At(Top(1590)).Wide(RightHalf(-300)),
        Button(Grey, Text().As(TextRole.CloseText)).As(ButtonRole.Back).Cancels().At(Top(1770))
            .Wide(RightHalf(-470)));

    /// <summary>The idle income before and after the win.</summary>
    private static Image IncomeGain() => Panel(Inset, Box(800, 128),
        Art("Star", Left(62).Sized(96, 96)),
        Text(Small, Stretch(124, 12, 20, 74)).Colored(Muted).AlignLeft().As(TextRole.CoinBonus),
        Text(Large, Stretch(124, 50, 470, 10)).AlignLeft().As(TextRole.ColumnHeader1),
        Icon("ArrowRightBold", Left(352, -20).Sized(56, 56), Muted),
        Text(Heading, Stretch(400, 46, 150, 6)).Colored(Positive).AlignLeft().As(TextRole.ColumnHeader2),
        Art("Up", Right(70).Sized(88, 96)));
}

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
        screen.CurrencyCounters = CounterType.Soft | CounterType.Hard | CounterType.EventCoins;
        (screen.CanCounterOpenShop, screen.openAudioKey, screen.closeAudioKey) = (false, "", "");
        (screen.winAudio, screen.loseAudio) = ("win", "lose");
        (screen.winHaptic, screen.loseHaptic) = (HapticPreset.Success, HapticPreset.Failure);
        screen.rewardViews = Host.Current.Assets.Get<RewardViews>("RewardViews");
        screen.createSquadPicture = (ids, isWin) =>
            (isWin ? Podium.Squad(ids) : Podium.BeatenSquad(ids)).Render(new Vector2(860, 560));
        screen.component = screen.At(Stretch()).With(new ControlGroup { Alpha = 0 })
            .AsView(Win(screen).VisibleIn(StateRole.ResultWin), Lose(screen).VisibleIn(StateRole.ResultLose))
            .WithStates(StateRole.ResultWin, StateRole.ResultLose);
    }

    private static Control Win(ResultAutoBattlerLayout screen) => Group(Stretch(),
        Celebration(screen.winSquad = EmptyImage(), Cyan),
        Frame(Top(1120).Sized(900, 760),
            Text(Heading, Top(130).Sized(700, 70)).Colored(Cream).As(TextRole.Level),
            Text(Small, Top(188).Sized(700, 40), Localize("auto_battler_result_win_description")).Colored(Muted),
            screen.rewardContainer = new Row { KeepsChildSizes = true, Spacing = 20 }.At(Top(380).Sized(740, 252)).Scaled(1.1f),
            IncomeGain(screen).At(Top(632))).Wide(RightHalf(80), 0.88f),
        Ribbon(Red, Localize("arena_result_win_header"), 1040, 230).At(Top(744)).Wide(RightHalf(420))
            .With(TimelinePresets.Pop(from: 0.7f, seconds: 0.35).PlayOnEnable()),
        MainButton(Text().As(TextRole.Claim), EmptyImage()).As(ButtonRole.Buy).At(Top(1608)).Wide(RightHalf(-356))
            .Has(Art("Ad", Left(100).Sized(100, 100)).As(ObjectRole.Ads),
                Art("Crown", Left(100).Sized(100, 100)).As(ObjectRole.Vip)),
        Button(Grey, Localize("auto_battler_result_win_claim")).As(ButtonRole.Claim).Cancels().At(Top(1780))
            .Wide(RightHalf(-520)));

    private static Control Lose(ResultAutoBattlerLayout screen) => Group(Stretch(),
        Dim(),
        Glow(Top(520).Sized(1800, 1500), Red.Bottom, 0.5f).Wide(LeftHalf()),
        Group(Top(520).Sized(860, 560), (screen.loseSquad = EmptyImage(Stretch())).Greyed()
            .With(TimelinePresets.Drop(seconds: 0.6).PlayOnEnable())).Wide(LeftHalf(-20), 1.15f),
        Frame(Top(1180).Sized(900, 600),
            Text(Heading, Top(140).Sized(700, 80)).Colored(Cream).As(TextRole.Level),
            Text(Medium, Top(212).Sized(760, 50), Localize("auto_battler_result_lose_description")),
            SectionTitle(Violet, Localize("auto_battler_result_lose_header_columns"), 760).At(Top(306)),
            Row(Button(Blue, Localize("arena_result_garage_button"), Artwork.Unit("Tank")).As(ButtonRole.GarageButton),
                Button(Blue, Localize("arena_result_shop_button"), "WoodChest").As(ButtonRole.ShopButton))
                .At(Top(440).Sized(840, 130)))
            .Wide(RightHalf(130), 0.88f),
        Ribbon(Grey, Localize("arena_result_lose_header"), 1040, 230).At(Top(880)).Wide(RightHalf(420)),
        MainButton(Localize("auto_battler_result_lose_try_again")).As(ButtonRole.Continue).At(Top(1590)).Wide(RightHalf(-300)),
        Button(Grey, Localize("auto_battler_result_lose_back")).As(ButtonRole.Back).Cancels().At(Top(1770))
            .Wide(RightHalf(-470)));

    /// <summary>The idle income before and after the win.</summary>
    private static Image IncomeGain(ResultAutoBattlerLayout screen) => Panel(Inset, Box(800, 128),
        Art("Star", Left(62).Sized(96, 96)),
        Text(Small, Stretch(124, 12, 20, 74), Localize("auto_battler_result_income_header")).Colored(Muted).AlignLeft(),
        (screen.previousIncome = Text(Large, Stretch(124, 50, 470, 10))).AlignLeft(),
        Icon("ArrowRightBold", Left(352, -20).Sized(56, 56), Muted),
        (screen.newIncome = Text(Heading, Stretch(400, 46, 150, 6))).Colored(Positive).AlignLeft(),
        Art("Up", Right(70).Sized(88, 96)));
}

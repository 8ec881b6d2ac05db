/*
 * Lays out the screens shown after a won or lost battle. Parts are assigned to the screen's fields
 * while the tree is being built, so layout and screen code share the same objects, and a field is
 * null until its part of the expression has run. Most parts have a second position, given through
 * Wide. Both screens use Hanging for a frame that grows with its content.
 */
using Skirmish.Templates.Kit;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle;

internal static class LevelResults
{
    [Template("Layouts/WinLayout")]
    private static void Win(WinLayout screen)
    {
        screen.CurrencyCounters = CounterType.Soft | CounterType.Hard;
        screen.CanCounterOpenShop = false;
        screen.openAudioKey = "";
        screen.closeAudioKey = "";
        screen.fanfareKey = "win";
        screen.coinsCountKey = "coin";
        (screen.delayToAnimateRewardText, screen.delayToAddCoinsBonus) = (0.25f, 0.55f);
        // The screen starts fully transparent and stays unseen until the alpha of its ControlGroup
        // is raised. The ribbon is added after the rewards frame and at the same height of 770, so
        // that it lies over the frame's upper edge.
        screen.At(Stretch()).With(new ControlGroup { Alpha = 0 }).Has(
            Celebration("Trophy", Cyan),
            screen.rewardsParent = Rewards(screen).With(new ControlGroup()),
            Ribbon(Red, screen.victoryText = Text(), 1040, 230).At(Top(770)).Wide(RightHalf(420))
                .With(screen.animation = TimelinePresets.Pop(from: 0.7f, seconds: 0.35)),
            screen.multiplierRewardButton = MultiplierButton(screen).At(Top(1580)).Wide(RightHalf(-360))
                .With(new ControlGroup()),
            screen.vipOfferContainer = Group(Top(1576, 430).Sized(150, 150)).Wide(RightHalf(-356, 430))
                .With(new Toolbar()),
            screen.noThanksButton = Button(Grey, screen.noThanksText = Text()).Cancels().At(Top(1770))
                .Wide(RightHalf(-520)).With(new ControlGroup()));
    }

    [Template("Layouts/LoseLayout")]
    private static void Lose(LoseLayout screen)
    {
        (screen.openAudioKey, screen.closeAudioKey) = ("lose", "");
        // The timeline gets a function because the animation and both buttons are still null here;
        // they are assigned further down. Its steps must therefore not be built before this method
        // ends. Once they are, the buttons wait for the emblem's drop of 0.6 seconds and then pop
        // in together.
        screen.buttonAnimation = new Timeline(_ => new Sequence().ThenWait(screen.startAnimation.Length)
            .Then(screen.nextButton.Transform.PopIn()).Join(screen.menuButton.Transform.PopIn()));
        var emblem = Hero(Art("Swords").Colored(Muted), Top(560).Sized(520, 520), Red.Bottom);
        // In the tip, the image is centred 90 from the left and 130 wide, so it ends at 155 and
        // the text can start at 180. A wider image needs a larger left inset for the text.
        screen.At(Stretch()).With(new ControlGroup { Alpha = 0 }, screen.buttonAnimation).Has(
            Dim(),
            Glow(Top(620).Sized(1800, 1500), Red.Bottom, 0.45f).Wide(LeftHalf()),
            Group(Stretch(), emblem.With(screen.startAnimation = TimelinePresets.Drop(seconds: 0.6)))
                .Wide(Fraction(0, 0.06f, 0.5f, 1.06f)),
            Frame(Top(900).Sized(860, 0)).Wide(RightHalf(300))
                .Hanging(new Column { Spacing = 20, Padding = new Padding(40, 94, 40, 56) }).Has(
                    screen.levelNameText = Text(Heading, Box(700, 72)).Colored(Cream),
                    screen.adviceText = Text(Medium, Box(748, 150)),
                    screen.tip = Panel(Inset, Box(748, 150),
                        screen.tipImage = EmptyImage(Left(90).Sized(130, 130)),
                        screen.tipText = Text(Medium, Stretch(180, 0, 30, 0)).AlignLeft())),
            Ribbon(Grey, screen.loseText = Text(), 1040, 230).At(Top(900)).Wide(RightHalf(300)),
            screen.nextButton = MainButton(screen.tryAgainText = Text(), Icon("Restart")).At(Top(1590)).Wide(RightHalf(-360)),
            screen.menuButton = Button(Grey, Localize("lose_screen_menu"), Icon("Home")).Cancels().At(Top(1770))
                .Wide(RightHalf(-520)));
    }

    /// <summary>
    /// The frame is 860 wide with 40 of padding at each side, which leaves 780 for the content; the
    /// bonus panel of 748 fits within that. The height is given as 0 because Hanging works it out
    /// from the rows.
    /// </summary>
    private static Image Rewards(WinLayout screen) => Frame(Top(770).Sized(860, 0)).Wide(RightHalf(420))
        .Hanging(new Column { Spacing = 20, Padding = new Padding(40, 94, 40, 56) }).Has(
            Group(Box(700, 72),
                screen.levelNameText = Text(Heading, Stretch()).Colored(Cream).With(new ControlGroup())),
            Row(LargeRewardCard(Indigo, screen.rewardCoinImage = Art("Coins2"), screen.levelRewardText = Text()),
                screen.rewardsDiamonds =
                    LargeRewardCard(Indigo, screen.rewardDiamondImage = Art("Diamonds1"), screen.diamondRewardText = Text())),
            screen.bonusGoldParent = Panel(Inset, Box(748, 72),
                Art("Experience", Left(42).Sized(64, 64)),
                Text(Medium, Stretch(88, 0, 200, 0), Localize("win_screen_account_bonus")).AlignLeft(),
                Amount("Coin", screen.bonusGoldRewardCountText = Text(), Large).At(Right(104).Sized(200, 66))));

    /// <summary>
    /// Ad and crown icons are both put in the row, and diamond and coin badges both in the corner.
    /// Nothing is hidden here; the fields let the screen do that. The badges are 68 wide but only
    /// 58 apart, so they overlap by 10.
    /// </summary>
    private static Button MultiplierButton(WinLayout screen) => CustomButton(Gold, 640, 168,
        Row(screen.adsContainer = Art("Ad", Box(100, 100)),
            screen.vipContainer = Art("Crown", Box(100, 100)),
            Text(Title.On(Gold), Localize("win_screen_claim")),
            screen.rewardMultiplierText = Text(Title.On(Gold))).At(Stretch(24, 0, 24, 0)),
        screen.diamondsMultiplierParent = Art("Diamond", TopRight(74, -6).Sized(68, 68)),
        screen.buttonCoinMultiplierImage = Art("Coin", TopRight(16, -6).Sized(68, 68)));

    /// <summary>Stacks the frame's parts and grows it downwards from its position.</summary>
    private static Image Hanging(this Image frame, Column column)
    {
        // With the pivot at the top edge, that edge stays in place when the fitter changes the
        // height. A centred pivot would make the frame grow upwards too and slide under its
        // ribbon.
        frame.Transform.Pivot = new Vector2(0.5f, 1);
        return frame.With(column, new ContentFitter { Height = true });
    }
}

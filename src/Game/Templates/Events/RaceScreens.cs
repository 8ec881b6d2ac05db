/*
 * Builds the screens of the race event: the welcome page, the race with its five lines and its
 * popups, the reward cell and the menu button. Welcome and Race share the backdrop made by OpenSea
 * and Panorama. Race creates its lines first and then the popups, whose builders store parts in
 * fields of the same screen. Animations are mostly created here with IsOnEnable or PlaysOnEnable
 * off and stored in a field, so that they wait to be started, while the decorative ones play as
 * soon as they are enabled.
 */
using Skirmish.Framework.Tweening;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Events;

internal static class RaceScreens
{
    /// <summary>
    /// Must be odd for one line to stand exactly in the middle. With the gap of 6, five lines take
    /// 5 * 182 = 910 units and fit the panel of 940.
    /// </summary>
    private const int LineCount = 5;
    /// <summary>
    /// PanoramaHeight has to equal the height of RaceArt.PanoramaSize, because Race uses it to line
    /// up the top edge of the panorama with the window.
    /// </summary>
    private const float LineHeight = 176, PanoramaHeight = 860;

    /// <summary>
    /// The order gives the depth: background, waves, panorama, then texts and helicopters. In a
    /// wide window the helicopters keep to the left part, and the tag, the description and the
    /// button move to the right half.
    /// </summary>
    [Template("Layouts/RaceEventWelcomeLayout")]
    private static void Welcome(RaceEventWelcomeLayout screen) => screen.view = screen.Overlay().AsView(
        new Image().At(Stretch().AtWindow()).As(ImageRole.Background),
        OpenSea(),
        new Image().At(Fraction(0, 0.6f, 1, 1).AtWindow()).As(ImageRole.Frame),
        Panorama(Center(0, 200)).Wide(Center(-590, 160), 1.2f).As(ImageRole.Progress),
        Ribbon(Blue, Text().As(TextRole.Header), width: 760).At(Top(110)),
        CloseButton().At(TopRight(80, 80)).As(ButtonRole.Close),
        Countdown(out screen.timerView, width: 300).At(Top(244)),
        Tag(Violet, Text().As(TextRole.PlaceText), Heading).WithWidth(600).At(Top(366)).Wide(RightHalf(190)),
        Group(Stretch(),
                Art(RaceArt.BotCopter, Top(560, -380).Sized(220, 140)).Wide(Center(-320, 320)).Floating(1.3f),
                Art(RaceArt.BotCopter, Top(1150, 330).Sized(260, 170)).Wide(Center(330, 190)).Floating(1.1f),
                Glow(Top(1150, -170).Sized(900, 640), Cyan, 0.45f).Wide(Center(0, -130)),
                Art(RaceArt.PlayerCopter, Top(1150, -170).Sized(500, 320)).Wide(Center(0, -130), 1.5f).Floating(1.5f),
                Sparkles(Top(1130, -170).Sized(620, 380), 5).Wide(Center(0, -110), 1.4f))
            .Wide(Fraction(0, 0, 0.45f, 1)),
        Panel(Inset, Bottom(470).Sized(ContentWidth, 270), Text(Large, Stretch(40, 16, 40, 16)).As(TextRole.Description))
            .Wide(RightHalf(-40)),
        MainButton(Text().As(TextRole.Start)).At(Bottom(190)).Wide(RightHalf(-310)).As(ButtonRole.Continue));

    [Template("Layouts/RaceEventLayout")]
    private static void Race(RaceEventLayout screen)
    {
        screen.moveCopterTime = 1;
        screen.maxDelayBeforeMove = 0.3f;
        // One third for each of the three stages, which matches the islands along the bar in the
        // info popup.
        screen.progressFillStep = 1 / 3f;
        screen.rewardsViewData = Host.Current.Assets.Get<RewardsViewData>("RewardsViewData");
        // Kept as an array so that the lines in the field are the very ones added to the panel
        // below.
        screen.raceEventLines = [.. Enumerable.Range(0, LineCount).Select(Line)];
        // Later children cover earlier ones, so the input blocker lies over the lines and the
        // rewards, and the two popups lie over the close button. Half of 860 puts the top of the
        // panorama at the top of the window; in a wide window it is 1.2 times larger, so its
        // centre moves down to 860 * 0.6 = 516 for the same result.
        screen.view = screen.Overlay().AsView(
            new Image().At(Stretch().AtWindow()).As(ImageRole.GlobalBack),
            OpenSea(),
            Panorama(Top(PanoramaHeight / 2).AtWindow()).Wide(Top(PanoramaHeight * 0.6f, -500).AtWindow(), 1.2f)
                .As(ImageRole.Background),
            Ribbon(Blue, Text().As(TextRole.Header), width: 760).At(Top(100)),
            HelpButton().At(TopLeft(76, 80)).As(ButtonRole.Info),
            Countdown(out screen.timerView, width: 300).At(TopLeft(206, 250)).Wide(TopLeft(300, 80)),
            Panel(Inset, Bottom(500).Sized(1032, 940), [.. screen.raceEventLines, ChestButton()])
                .Wide(RightHalf(-90)).As(ImageRole.MembersBack),
            Panel(Teal, Bottom(1076).Sized(1032, 172),
                Text(Heading, TopLeft(420, 52).Sized(760, 70)).AlignLeft().As(TextRole.Description),
                Text(Medium, TopLeft(420, 116).Sized(760, 50)).AlignLeft().As(TextRole.MainDescription),
                new Button().At(Right(130, 26).Sized(220, 190)).As(ButtonRole.Rewards)
                    .Has(Rays(Box(420, 420), Cream, 0.8f), EmptyImage(Stretch()).As(ImageRole.Icon)),
                screen.mainRewardInfoPopup = RewardPopup(offset: 110).At(Right(130, 116)))
                .Wide(LeftHalf(-440, -30), 0.9f).As(ImageRole.DescriptionBack),
            screen.ignoreInputImage = InputBlocker().Inactive(),
            // Above the blocker, so that the player can leave while the helicopters move.
            CloseButton().At(TopRight(80, 80)).As(ButtonRole.Back),
            screen.raceEventInfoPopup = InfoPopup(screen).As(InnerComponentRole.InfoPopup).Inactive(),
            screen.loosePopup = LosePopup(screen).As(InnerComponentRole.LosePopup).Inactive());
    }

    /// <summary>
    /// The key must stay the one that RewardPopup loads, because that popup fills its bubble with
    /// copies of this cell.
    /// </summary>
    [Template("Items/RaceReward")]
    private static void RewardCell(RaceEventRewardPopCeil cell) => cell.At(Box(130, 150)).Has(
        cell.image = EmptyImage(Top(54).Sized(116, 104)), cell.amountText = Text(Medium, Bottom(22).Sized(140, 46)));

    [Template("MenuButtons/RaceEventMainButton")]
    private static void MenuButton(RaceEventMainButton root)
    {
        (root.jumpToButtonPower, root.moveUpDistance) = (90, 60);
        (root.mainIconFirstPlaceBackSprite, root.mainIconSecondPlaceBackSprite, root.mainIconThirdPlaceBackSprite) =
            (Ornaments.Hexagon(Gold), Ornaments.Hexagon(Common), Ornaments.Hexagon(Orange));
        // This bounce ends after two loops. The ones for the tag and the place badge below repeat
        // endlessly once started.
        var button = Shortcut(Orange, Art(RaceArt.PlayerCopter).With(root.buttonViewBounce = Bounce(1.3f, 0.12f, loops: 2)),
            Localize("race_event_main_button_name"));
        // Created before the side button is explained, since the explanation points at it, and
        // added to the button only afterwards.
        var place = LevelBadge(Gold, Text().As(TextRole.PlaceText), size: 72).At(TopLeft(8, 10));
        root.view = root.AsSideButton(button).Explained("explain_race", place, "explain_race_place").AsView();
        // The groups of zero size are anchors: particles and the notification spread around their
        // point without taking up room. The loop of completeFx emits steadily, while bounceFx
        // gives a single burst.
        button.Has(
            root.buttonView = Group(Box(0, 0)),
            root.timerView = SideTimer(),
            Tag(Green, Text().As(TextRole.Start), Small).WithWidth(196).At(Bottom(0)).As(ObjectRole.Open)
                .With(root.completeButtonBounceTween = Bounce(1.08f, 0.5f)),
            place.As(ImageRole.Background).With(root.completeBounceTween = Bounce(1.2f, 0.4f)),
            Group(Box(0, 0)).With(root.completeFx = Sparks(new() { IsLooping = true, Rate = 9 })),
            Group(Box(0, 0)).With(root.bounceFx = Sparks(new() { Bursts = [new(14)] })),
            Group(Box(0, 0),
                    root.notificationImage = Art(RaceArt.FinishFlag, Center(-150, 0).Sized(90, 100)),
                    root.notificationText = Text(Heading with { Color = Positive }, Center(-244, 0).Sized(110, 70))
                        .As(TextRole.Notification))
                .With(root.notificationCanvasGroup = new ControlGroup()));
    }

    /// <summary>
    /// The slider carries the helicopter as its handle, so a change of its value moves the
    /// helicopter along the track together with the fill.
    /// </summary>
    private static RaceEventLine Line(int index)
    {
        var line = new RaceEventLine { playerNameColor = Yellow, botNameColor = Color.White };
        // The image has the name Copter because the clips of the animator look for it. They move
        // this child, while the slider moves the group around it, so bobbing and progress do not
        // disturb each other. The crown and the badge are siblings and do not bob.
        var copter = Group(Left(0).Sized(200, 128),
            line.copterImage = EmptyImage(Stretch()).Named("Copter").Has(
                Glow(Top(18, 16).Sized(230, 34), Color.White, 0.7f)
                    .With(TimelinePresets.Pulse(from: 0.6f, seconds: 0.07).PlayOnEnable())),
            line.firstPlaceHolder = Art("Crown", Center(84, 48).Sized(68, 58)).Tilted(-16),
            LevelBadge(Blue, line.copterProgressText = Text(), size: 70).At(Center(-50, -42)));
        line.slider = new Slider { Fill = Panel(new Plate(Cyan), Stretch(0, 0, 0, 0)), Handle = copter };
        // Lines run from top to bottom: index 0 is at y = 2 * 182 = 364, index 2 at 0 and index 4
        // at -364. The middle one has a brighter panel. The slider is disabled and ignores the
        // pointer, so it serves as a display, but its fill and handle must still be added as
        // children to be drawn.
        return line.At(Center(0, (LineCount / 2 - index) * (LineHeight + 6)).Sized(1000, LineHeight)).Has(
            Panel(new Plate(Color.White.WithAlpha(index == LineCount / 2 ? 0.22f : 0.07f)) { Radius = 30 }, Stretch()),
            line.borderImage = Panel(Blue, Left(112, 22).Sized(112, 112), line.memberIcon = EmptyImage(Stretch(7))),
            line.memberName = Text(Small, Left(116, -60).Sized(224, 40)),
            Art(RaceArt.FinishFlag, Right(66, 4).Sized(120, 140)),
            Panel(new Plate(Ink.WithAlpha(0.45f)), Left(580, -8).Sized(520, 12)),
            line.slider.At(Left(580, -8).Sized(520, 12)).With(new ControlGroup { ReceivesPointer = false }).Disabled()
                .Has(line.slider.Fill, copter.With(line.copterAnimator = CopterAnimator())));
    }

    /// <summary>
    /// Switches between a slow level bob of 1.8 seconds and a quick one of 0.5 seconds with the
    /// nose tilted. The two conditions are opposites of one flag, so the animator settles in one of
    /// the two clips, and the fades hide the jump between them.
    /// </summary>
    private static Animator CopterAnimator() => new Animator(
            new(RaceEventLine.IdleAnimtionKey, Flight(seconds: 1.8f, tilt: 0)), new("Move", Flight(seconds: 0.5f, tilt: -12)))
        .AddTransition(RaceEventLine.IdleAnimtionKey, "Move", when: IsMoving, fade: 0.2)
        .AddTransition("Move", RaceEventLine.IdleAnimtionKey, when: animator => !IsMoving(animator), fade: 0.3);

    private static bool IsMoving(Animator animator) => animator.GetBool(RaceEventLine.MoveAnimtionKey);

    /// <summary>
    /// The first and last keys are equal, so the loop has no jump. With a tilt of -12 the angle
    /// goes -12, -15, -12 while the height goes 4, 16, 4.
    /// </summary>
    private static AnimationClip Flight(float seconds, float tilt) => new AnimationClip("Flight") { IsLooped = true }
        .AnimatePosition("Copter", (0, new(0, 4, 0)), (seconds / 2, new(0, 16, 0)), (seconds, new(0, 4, 0)))
        .AnimateRotation("Copter", (0, new(0, 0, tilt)), (seconds / 2, new(0, 0, tilt - 3)), (seconds, new(0, 0, tilt)));

    /// <summary>
    /// Added to the panel after the lines, so it covers their right side when it is shown. It
    /// starts inactive, and its pulse begins when it is enabled.
    /// </summary>
    private static Button ChestButton() => new Button { IsDefault = true }.At(Right(180).Sized(260, 200))
        .As(ButtonRole.Open).Inactive().Has(
            Rays(Box(560, 560), WarmLight),
            EmptyImage(Top(76).Sized(200, 170)).As(ImageRole.Icon).With(TimelinePresets.Pulse().PlayOnEnable()),
            Sparkles(Stretch(), 5),
            Tag(Gold, Text().As(TextRole.ContinueText), Large).At(Bottom(16)));

    /// <summary>
    /// Stores the bar, chests, marks, reward popup and control group in the screen's fields as it
    /// builds them.
    /// </summary>
    private static Control InfoPopup(RaceEventLayout screen)
    {
        // The three roles set the number of stages here: images, buttons, marks and islands are
        // all made one for each, and index i means the same stage in all of them and in
        // RaceArt.Biomes.
        TextRole[] names = [TextRole.ColumnHeader1, TextRole.ColumnHeader2, TextRole.ColumnHeader3];
        screen.infoPopupChestsImages = [.. names.Select(_ => EmptyImage(Stretch()))];
        // Uses the stored images, so each button shows the same image that the field holds.
        screen.infoPopupChestsButtons = [.. screen.infoPopupChestsImages.Select(chest => new Button().Has(chest))];
        screen.islandMarks = [.. names.Select(_ => Art("Check", Center(80, -30).Sized(96, 90)))];
        var bar = ProgressBar(Gold, height: 36).At(Center(-55, -20)).WithWidth(690).Wide(Center(-80, -180).Sized(1380, 36));
        screen.raceProgressImage = bar.Fill;
        var copter = Art(RaceArt.PlayerCopter, Box(150, 100));
        // Keeps the helicopter above the end of the fill, 60 units ahead and 90 up. Place and
        // width are read from the bar itself, so the sum also holds after a switch to the wide
        // layout. On a narrow page a third of the fill gives x = -55 - 115 + 60 = -110. The
        // subscription ends with the helicopter.
        Frames.Watch(() => bar.Transform.AnchoredPosition + new Vector2((bar.Fill.FillAmount - 0.5f) * bar.Size.X + 60, 90))
            .Subscribe(position => copter.Transform.AnchoredPosition = position).UntilDestroyed(copter);
        // The window-wide Back button lies behind the frame, so a click beside the frame closes
        // the popup like the close button would be expected to, but under its own role. The reward
        // popup is a child of a pivot of zero size, which can be moved to the chest in question.
        return Group(Stretch(),
            Dim(),
            new Button { HasPressAnimation = false }.At(Stretch().AtWindow()).As(ButtonRole.Back),
            Frame(Center(0, -20).Sized(980, 1440),
                Ribbon(Blue, Text().As(TextRole.Header)).At(Top(8)),
                CloseButton().At(TopRight(30, 20)).As(ButtonRole.Close),
                Text(Medium, Top(160).Sized(ContentWidth, 110)).Wide(Top(150).Sized(1700, 60)).As(TextRole.Description),
                Showcase(Lagoon, Top(700).Sized(ContentWidth, 940)).Wide(Top(500).Sized(1760, 600))
                    .Has([bar, .. names.Select(Island), copter])
                    .Has(screen.infoPopupRewardInfoPopupPivot = Group(Box(0, 0),
                        screen.infoPopupRewardInfoPopup = RewardPopup(offset: 60).At(Center(0, 66)))),
                Text(Large, Bottom(206).Sized(ContentWidth, 70)).As(TextRole.MainDescription),
                new Button().At(Bottom(106).Sized(ContentWidth, 110)).As(ButtonRole.Continue).Has(
                    Text(Heading, Stretch()).As(TextRole.ContinueText).With(TimelinePresets.Pulse(from: 0.94f).PlayOnEnable())))
                .Wide(Center(0, -2).Sized(1880, 1060)))
            .With(screen.infoPopupCanvasGroup = new ControlGroup());

        // Each island is at the point that the bar reaches when its stage is won. Without room side by side, they alternate above
        // and below the bar.
        Control Island(TextRole name, int index)
        {
            // The steps follow from the bar. A narrow bar is 690 wide around -55, so its thirds
            // end at -170, 60 and 290. A wide one is 1380 around -80, which gives -310, 150 and
            // 610. If the bar moves or changes its width, these numbers must change too.
            var side = index % 2 == 0 ? 1 : -1;
            return Group(Center(-170 + index * 230, -20).Sized(0, 0),
                    Glow(Center(-20, side * 230).Sized(520, 300), Cyan, 0.5f).Wide(Center(-20, 230)),
                    Art(RaceArt.Biomes[index].Islands.Main, Center(-30, side * 240).Sized(350, 250)).Wide(Center(-30, 240)),
                    Tag(Violet, Text().As(name), Small).WithWidth(320).At(Center(-30, side * 396)).Wide(Center(-30, 396)),
                    screen.infoPopupChestsButtons[index].At(Center(0, 20).Sized(170, 150)),
                    screen.islandMarks[index])
                .Wide(Center(-310 + index * 460, -180));
        }
    }

    /// <summary>
    /// The null leaves the dialog without a close button, so the button with the Restart role is
    /// its one control for going on.
    /// </summary>
    private static Control LosePopup(RaceEventLayout screen)
    {
        var flag = Art(RaceArt.FinishFlag, Center(230, -10).Sized(260, 300));
        var winner = Art(RaceArt.BotCopter, Center(-90, 10).Sized(440, 280));
        // The end value repeats the place of the winner above, so the helicopter stops where it
        // was laid out. It starts 610 units to the left of that and waits to be played through
        // openLoosePopupAnimations.
        var flyIn = new PositionTweener
        {
            startValue = new(-700, 10, 0),
            endValue = new(-90, 10, 0),
            duration = 0.6f,
            isLoop = false,
            IsOnEnable = false,
        };
        screen.openLoosePopupAnimations = [flyIn];
        return Dialog(Red, Text().As(TextRole.Header), null,
            Showcase(Sunset, Box(ContentWidth, 420), Rays(Box(900, 900), WarmLight, 0.7f), flag, winner.With(flyIn)),
            Paragraph(Text().As(TextRole.Description)),
            MainButton(Text().As(TextRole.ContinueText)).As(ButtonRole.Restart));
    }

    /// <summary>Its position is the tip of its arrow. The panel is shifted <paramref name="offset"/> to the left.</summary>
    private static RaceEventRewardPopup RewardPopup(float offset)
    {
        // The cells are not created here: the popup receives the prefab and the row that is to
        // hold them. The row is shifted by the offset while the arrow stays at x = 0.
        var popup = new RaceEventRewardPopup
        {
            raceEventRewardPopCeilPrefab = Host.Current.Assets.Get<RaceEventRewardPopCeil>("Items/RaceReward"),
            raceEventRewardPopCeilParent = BubbleRow().At(Center(-offset, 126)),
        };
        // The popup has zero size and its origin at the tip of the arrow, so it seems to grow out
        // of the thing it points at.
        var grow = new ScaleTweener { endValue = Vector3.One, duration = 0.2f, isLoop = false, IsOnEnable = false };
        popup.openRewardInfoPopupAnimations = [grow];
        // It ignores the pointer, so an open bubble does not block the buttons beneath it.
        return popup.At(Box(0, 0)).With(grow, new ControlGroup { ReceivesPointer = false }).Inactive()
            .Has(BubbleArrow().At(Center(0, 28)), popup.raceEventRewardPopCeilParent);
    }

    /// <summary>Drifting waves, and boats beside a narrow page. In a wide window, the panorama would cut them off.</summary>
    private static Control OpenSea()
    {
        // The image reaches 60 units past the window on every side, and the drift is at most 50,
        // so its edge does not come into view.
        var waves = new Image { Sprite = RaceArt.Waves, ReceivesPointer = false }.At(Stretch(-60).AtWindow());
        // The waves glide from -50 to 50 in 4 seconds and back again without end. The boats come
        // after them and so float on top, each with its own period, which keeps them from bobbing
        // in step.
        return Group(Stretch(),
            waves.With(new Timeline(_ => waves.Transform.MoveAnchoredTo(new(50, 0), 4).From(new(-50, 0))
                .Eased(Ease.InOutSine).Looped(LoopMode.Yoyo)).PlayOnEnable()),
            Boat(Bottom(520, -1000), size: 260, seconds: 2.1f),
            Boat(Bottom(300, 1180), size: 300, seconds: 2.5f));

        static Control Boat(Place place, float size, float seconds) => Group(place.Sized(size, size),
            Glow(Bottom(30).Sized(size * 1.6f, size * 0.5f), Cyan, 0.5f),
            Art(RaceArt.Sailboat, Box(size, size)).Floating(seconds)).NotInWide();
    }

    /// <summary>
    /// Takes just the position from the caller. The size is that of the rendered picture, so the
    /// islands are not stretched.
    /// </summary>
    private static Image Panorama(Place place) => EmptyImage(place.Sized(RaceArt.PanoramaSize.X, RaceArt.PanoramaSize.Y));

    /// <param name="loops">0 repeats it endlessly.</param>
    private static ScaleTweener Bounce(float scale, float seconds, int loops = 0) => new()
    {
        startValue = Vector3.One,
        endValue = new Vector3(scale),
        duration = seconds,
        isLoop = loops == 0,
        loopsCount = loops,
        IsOnEnable = false,
    };

    /// <summary>
    /// The caller decides how many sparks appear and when, through Rate, Bursts or IsLooping. The
    /// look is set here and replaces whatever the caller gave for these properties. Sparks fade out
    /// over their 0.8 seconds and continue while the game is paused.
    /// </summary>
    private static Particles Sparks(ParticleStyle emission) => new(emission with
    {
        Shape = ParticleShape.Spark,
        Emitter = Emitter.Sphere(50),
        Lifetime = 0.8f,
        Speed = new(70, 130),
        Size = new(24, 44),
        ColorOverLife = Gradient.Of(Cream, Yellow, Yellow.WithAlpha(0)),
        IsLocal = true,
        IgnoresPause = true,
    })
    { PlaysOnEnable = false };
}

/*
 * Builds the screens that hand out rewards: the chest opening with its result, the chest overlay,
 * the new unit, the offer to take a chest and the account level, along with the chests and cards
 * they use. Each template method fills the object it is given and stores in its fields the
 * controls, factories and timelines that the screen later drives. Rewards is the largest: it lays
 * out the stage and calls Result for the final cards, while CardLight and CardBack run later
 * through factories. All chests come from Chest, whether as templates or inside FlyingChest.
 */
using Skirmish.Data;
using Skirmish.Economy.Purchasing;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Templates.Screens;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Rewards;

internal static class RewardReveal
{
    /// <summary>
    /// Looked up on each use and not stored, so Host.Current must be set before a template that
    /// uses it is built.
    /// </summary>
    private static AssetCatalog Assets => Host.Current.Assets;

    /// <summary>
    /// Settings and factories are assigned first, then the tree. The animated parts are mostly
    /// empty groups of size 0 by 0, which serve as positions for cards and chests that are added or
    /// moved there later.
    /// </summary>
    [Template("Layouts/RewardsLayout")]
    private static void Rewards(RewardsLayout screen)
    {
        screen.IsOverlay = true;
        screen.flightKey = "ui_menu_open";
        screen.dropKey = "reward";
        screen.shiftCardFramesDelay = 8;
        screen.shiftCardMoveDuration = 0.35f;
        screen.turnDuration = 0.1f;
        (screen.textAnimationDuration, screen.suspenseDuration) = (0.5f, 0.6f);
        (screen.dropCardScale, screen.newUnitCardScale) = (1.8f, 2.6f);
        // Eight cards fill two rows of the four-column grid. At 252 each the rows take 504 before
        // spacing, which fits the 560 of the scroll list in Result.
        screen.shortResultMaxCards = 8;
        screen.cardTemplates = Assets.Get<RewardViews>("RewardViews");
        screen.commonShiftCardPrefab = () => CardBack(Indigo);
        // The index in Rarities is cast to RareType, so the order of Rarities must follow the
        // values of that enum. The list is made at once, but the inner lambdas run later, which is
        // why they may use createNewTag although it is assigned further down. The rank also drives
        // CardLight: rank 0 gives 12 sparks and rank 3 gives 36.
        screen.rarityData = [.. Rarities.Select((color, rank) => new RewardsLayout.RarityData(
            (RareType)rank,
            ShiftCardPrefab: () => CardBack(color),
            NewUnitShiftCardPrefab: () => CardBack(color).Has(screen.createNewTag()),
            CardParticle: () => CardLight(color.Top, rank)))];
        screen.sparksParticlePrefab = () => Hero("Spark", Top(1100).Sized(460, 460), PinkLight).Wide(LeftHalf(-40))
            .With(TimelinePresets.Pulse().PlayOnEnable());
        screen.priceViewPrefab = Assets.Get<RewardsLayoutPriceView>("Items/ExtraRewardPrice");
        // A factory and not a single tag, since each new card needs one of its own.
        screen.createNewTag = () => Tag(Red, Localize("new_units_header"), Small).At(TopLeft(58, 40)).WithWidth(136).Tilted(18);
        // Made ahead of the tree because it is used twice: it is placed on the stage, and Result
        // needs it for the list of shifts.
        var chestResult = Group(Stretch(),
            screen.chestResultPoint = Group(Top(506).Sized(0, 0)).Wide(LeftHalf(-20, -40), 1.12f));
        // The whole stage is the content of the skip button, which fills the screen. Its press
        // animation is off, as it would otherwise act on everything on the stage.
        screen.At(Stretch()).Has(screen.skipButton = new Button { HasPressAnimation = false }.At(Stretch()).Has(StageAround(
            VioletPage, Top(1330), LeftHalf(),
            StageScenery(-1, "Coins2", "Coin"),
            StageScenery(1, "Diamonds2", "Diamond"),
            screen.chestParent = Group(Top(1240).Sized(0, 0)).Wide(LeftHalf(-60), 1.12f),
            chestResult,
            screen.animationCardsBlock = Group(Stretch(),
                screen.shiftCardTarget = Group(Top(560).Sized(0, 0)).Wide(RightHalf(40)),
                screen.dropNameText = Text(Heading, Top(850).Sized(800, 80)).Wide(RightHalf(-270)).Inactive(),
                screen.counterBlock = LevelBadge(Red, screen.rewardsCounter = Text()).At(Top(1420, 340))
                    .Wide(LeftHalf(-290, 370)),
                screen.openHintText = Text(Heading, Top(780).Sized(900, 80), Localize("rewards_click_to_open"))
                    .Wide(RightHalf(60)).Inactive()
                    .With(TimelinePresets.Pulse(from: 0.95f).PlayOnEnable()),
                screen.openImmediatelyButton = Button(Blue, screen.openNowText = Text()).At(Top(1680)).Wide(RightHalf(-80)),
                screen.newUnitCardTarget = Group(Center().Sized(0, 0)).Wide(LeftHalf())),
            screen.completeCardsBlock = Result(screen, chestResult),
            Ribbon(Red, screen.lootBoxNameText = Text(), 900, 180),
            screen.pressToContinueText = Text(Heading, Top(1842), Localize("rewards_tap_to_continue")).Wide(Bottom(64))
                .With(TimelinePresets.Pulse(from: 0.95f).PlayOnEnable()))));
        screen.skipButton.Cancels();
    }

    /// <summary>Rays and a burst of sparks, which grow with the rarity.</summary>
    private static Control CardLight(Color color, int rank) => Group(Box(0, 0),
        Rays(Box(1300, 1300), color).With(TimelinePresets.Pop(from: 0.1f, seconds: 0.4).PlayOnEnable()),
        Group(Box(0, 0)).With(new Particles(new ParticleStyle
        {
            Bursts = [new(12 + 8 * rank)],
            Shape = ParticleShape.Spark,
            Emitter = Emitter.Sphere(180),
            Lifetime = new(0.7f, 1.2f),
            Speed = new(700, 1300 + 100 * rank),
            Drag = 2,
            Size = new(36, 70 + 6 * rank),
            ColorOverLife = Gradient.Of(Cream, color, color.WithAlpha(0)),
            IsLocal = true,
        })));

    /// <summary>
    /// Builds the final view of the cards won, with an extra block for additional rewards, and
    /// returns the group that the caller stores as completeCardsBlock.
    /// </summary>
    private static Control Result(RewardsLayout screen, Control chestResult)
    {
        // Must be set before the column below, which places the first element. The frame's own
        // button is not interactable and has no press animation.
        screen.extraCardsObjects =
        [
            Frame(Box(1050, 470)).With(new Button { IsInteractable = false, HasPressAnimation = false }).Has(
                screen.completeExtraCardsParent = Grid(4, 228, 252).At(Top(180).Sized(1000, 252)),
                screen.extraRewardButtonContainer = Row().At(Bottom(88).Sized(900, 116)),
                Tag(Violet, screen.additionalRewardsHeader = Text()).At(Top(0)).WithWidth(480)),
        ];
        // The scroll list has no height of its own and takes what the column leaves over. In a
        // tall window that is 1050 less 470 for the frame and 20 for spacing, hence 560; in a wide
        // one it is 870 less 490, hence 380.
        var cards = Group(Stretch(), new Column { Spacing = 20 }
            .At(Top(1276).Sized(1060, 1050)).Wide(RightHalf(-64).Sized(1060, 870)).Has(
            screen.completeRewardsScroll = ScrollList(Box(1060, 560), screen.completeCardsParent = Grid(4, 228, 252))
                .With(new LayoutOverride { Height = 0, FlexibleHeight = 1 }),
            screen.extraCardsObjects[0]));
        // The coin and diamond pictures occupy the same place, centred 506 from the top like
        // chestResultPoint, so the three are alternatives for one spot.
        var result = Group(Stretch(),
            screen.coinsPicture = Hero("Coins3", Top(506).Sized(620, 440), WarmLight).Wide(LeftHalf(-20), 1.12f),
            screen.diamondsPicture = Hero("Diamonds3", Top(506).Sized(620, 440), Cyan).Wide(LeftHalf(-20), 1.12f),
            cards);
        // The cards are a child of result, so they move with it in addition to their own entry.
        // The chest point lies outside result and needs an entry with the same 300 to keep in line
        // with the pictures.
        screen.shortResultShifts = [(result, 300, 0), (chestResult, 300, 0), (cards, 0, 210)];
        return result;
    }

    /// <summary>
    /// The price button has two contents that fill the same area: mainContainer with text and
    /// price, and vipContainer with the crown and the offer.
    /// </summary>
    [Template("Items/ExtraRewardPrice")]
    private static void Price(RewardsLayoutPriceView view)
    {
        // Formatted once, while the view is built, with the multiplier taken from the view's own
        // constant so that text and reward agree.
        var offer = TarnWrapper.LocalizationManager.Format(
            "get_additional_reward", RewardsLayoutPriceView.REWARD_MULTIPLIER);
        // Loot returns a factory, so the second pair of brackets makes the picture right away.
        // Both price types here need an entry in the list of backgrounds too.
        view.worthImageByPriceType =
            [new(PriceType.Ad, RewardCards.Loot("Ad")()), new(PriceType.GameCurrency, RewardCards.Loot("Diamond")())];
        view.backByPriceType =
            [new(PriceType.Ad, ButtonSurface(Gold, 116, 11)), new(PriceType.GameCurrency, ButtonSurface(Green, 116, 11))];
        view.button = CustomButton(Gold, 400, 116,
            view.mainContainer = Row(
                    view.mainText = Text(Large.On(Green), Center()),
                    Amount(view.worthImage = EmptyImage(), view.priceAmountText = Text(), Large.On(Green)))
                .At(Stretch(20, 0, 20, 0)),
            view.vipContainer = Amount("Crown", offer, Large.On(Gold)).At(Stretch(20, 0, 20, 0)));
        // Read from the finished button, so this must follow the assignment of view.button; it
        // gives the view the image whose background can be exchanged by price type.
        view.backgroundImage = view.button.GetComponent<Image>()!;
        view.At(Box(400, 116)).Has(view.button.At(Stretch()));
    }

    /// <summary>
    /// The first picture is the closed chest and the second the open one.
    /// </summary>
    [Template("Chests/level_chest")]
    private static void LevelChest(ChestView view) => Chest(view, "WoodChest", "OpenWoodChest");

    [Template("Chests/rare_chest")]
    private static void RareChest(ChestView view) => Chest(view, "RareChest", "OpenRareChest");

    [Template("Chests/epic_chest")]
    private static void EpicChest(ChestView view) => Chest(view, "EpicChest", "OpenEpicChest");

    /// <summary>
    /// Builds both looks of a chest on top of each other, plus the timelines that move from one to
    /// the other. It fills the view it is given, so it works for a template as well as for a chest
    /// made in code.
    /// </summary>
    private static void Chest(ChestView view, string closed, string opened)
    {
        view.openKey = "chest_open";
        view.opened = Group(Stretch(),
            Hero(opened, Box(720, 510), WarmLight),
            Art("Coin", Center(-350, 156).Sized(104, 104)).Tilted(20),
            Art("Diamond", Center(-430, -34).Sized(96, 96)).Tilted(24),
            Art("Token", Center(380, 166).Sized(100, 100)).Tilted(-18),
            Art("Coin", Center(430, -34).Sized(80, 80)).Tilted(-30));
        // The chest starts closed. The open group exists from the beginning but stays hidden until
        // it is activated.
        view.opened.Object.SetActive(false);
        // Kept apart from the rays because the drop and the shaking move only the chest, while the
        // light behind it stands still.
        var body = Art(closed, Box(560, 440));
        view.closed = Group(Stretch(), Rays(Box(1100, 1100), WarmLight, 0.5f), body);
        view.chestShow = TimelinePresets.Drop(body, height: 600, seconds: 0.6);
        // Each loop waits 0.6 seconds and then shakes for 0.5, so the chest stirs about every 1.1
        // seconds for as long as the timeline plays.
        view.chestIdle = new Timeline(_ => body.Transform.Shake(16, 0.5).Delayed(0.6, eachLoop: true).Looped());
        view.chestOpen = TimelinePresets.Pop(view.opened, from: 0.75f, seconds: 0.3);
        // The timelines are attached to the view only now, after the groups they animate have been
        // made.
        view.At(Box(720, 510)).With(view.chestShow, view.chestIdle, view.chestOpen)
            .Has(Glow(Box(1600, 1300), Violet.Top, 0.5f), view.closed, view.opened);
    }

    [Template("Layouts/ChestOverlay")]
    private static void FlyingChest(ChestOverlay screen)
    {
        screen.chestMoveDuration = 0.5f;
        // The chest is built straight into a new view and not fetched as a template. Chest gives
        // it a box in the middle, so the place on this screen has to be set afterwards, when the
        // tree is built.
        Chest(screen.chestPoint = new ChestView(), "WoodChest", "OpenWoodChest");
        // The button to collect starts with an alpha of 0, so it is invisible until its control
        // group is faded in.
        screen.Overlay(CounterType.Soft).Has(Dim(),
            screen.chestPoint.At(Top(1120)).Wide(LeftHalf(0, 140)),
            screen.chestRewardParent = LargeRewardCard(Lagoon, "Coins2", screen.chestRewardCoinsText = Text()).At(Top(600))
                .Wide(RightHalf(110)),
            screen.chestGetButton = MainButton(screen.getText = Text()).At(Top(1600)).Wide(RightHalf(-210))
                .With(new ControlGroup { Alpha = 0 }));
    }

    /// <summary>
    /// Mixes two ways of filling: pictures and texts of the unit carry roles for the view, while
    /// the parents for abilities and frame particles are fields of the screen.
    /// </summary>
    [Template("Layouts/NewUnitLayout")]
    private static void NewUnit(NewUnitLayout screen)
    {
        screen.openAudioKey = "level_up";
        screen.unitRaritiesData = Assets.Get<UnitRaritiesData>("UnitRaritiesData");
        screen.unitTypeViewData = Assets.Get<UnitTypeViewData>("UnitTypeViewData");
        screen.abilityPrefab = Assets.Get<UnitAbilityBehaviour>("Offers/Ability");
        screen.abilityPrefabNew = Assets.Get<UnitAbilityBehaviour>("Offers/AbilityTile");
        // Both styles share the whole layout except the row of abilities, which is visible only in
        // Style1. Two ability prefabs are loaded above.
        screen.view = screen.Overlay().AsView().WithStates(StateRole.Style1, StateRole.Style2);
        screen.Has(StageAround(VioletPage, Top(640), LeftHalf(),
            Confetti(Center(-1120, 100).Sized(1000, 1500), 30),
            Confetti(Center(1120, 100).Sized(1000, 1500), 36),
            Glow(Top(640).Sized(1900, 1700), Color.White).Wide(LeftHalf()).As(ImageRole.GlobalBack),
            Hero(EmptyImage().As(ImageRole.Background), Top(640).Sized(760, 620), WarmLight).Wide(LeftHalf())
                .With(TimelinePresets.Pop(from: 0.2f, seconds: 0.6).PlayOnEnable()),
            Confetti(Top(620).Sized(1040, 760)).Wide(LeftHalf())
                .With(TimelinePresets.Pop(from: 0.2f, seconds: 0.9).PlayOnEnable()),
            screen.frameParticleParent = Group(Top(640).Sized(900, 700)).Wide(LeftHalf()),
            // The help button does the same, so the frame need not cover the picture.
            new Button { CanHaveFocus = false }.At(Top(640).Sized(560, 480)).Wide(LeftHalf()).As(ButtonRole.Open),
            Ribbon(Red, Localize("new_unit_title"), 900, 180).Wide(RightHalf(460)),
            Frame(Top(1220).Sized(900, 380),
                Text(Title, Top(112).Sized(660, 100)).As(TextRole.Header),
                HelpButton().At(TopRight(84, 112)).As(ButtonRole.Info),
                Panel(Inset, Top(250).Sized(800, 120),
                    EmptyImage(Left(70).Sized(96, 96)).As(ImageRole.UnitType),
                    Text(Large, Left(180).Sized(110, 64)).As(TextRole.Amount),
                    Text(Medium, Right(380).Sized(240, 64), Localize("new_unit_max_power")),
                    Amount("Power", Text().As(TextRole.CombatPower), Large).At(Right(140).Sized(240, 70))),
                EmptyImage(Top(0).Sized(400, 80)).As(ImageRole.DescriptionBack),
                Text(Large, Top(0).Sized(320, 64)).As(TextRole.Description)).Wide(RightHalf(110)),
            screen.abilityParent = Row().At(Top(1525).Sized(1000, 170)).Wide(RightHalf(-195)).VisibleIn(StateRole.Style1),
            MainButton(Text().As(TextRole.Buy)).At(Top(1740)).Wide(RightHalf(-410)).Cancels()
                .As(ButtonRole.Buy)));
    }

    /// <summary>
    /// The tree is built first, and cardTemplate is assigned last, on the screen that the chain
    /// returns. The grid for the cards starts empty.
    /// </summary>
    [Template("Layouts/TakeChestLayout")]
    private static void TakeChest(TakeChestLayout screen) => screen.Overlay().Has(
            Dialog(Teal, screen.chestNameText = Text(), screen.closeButton = CloseButton(),
                Showcase(Sunset, Box(ContentWidth, 380), Hero("WoodChest", Box(380, 300), WarmLight)),
                Text(Medium, Box(ContentWidth, 60), Localize("take_chest_description")).KeepWithNext(),
                screen.coinsBlock = Amount("Coin", screen.coinsText = Text(), Heading).KeepWithNext(),
                screen.cardsParent = Grid(4, 204, 224),
                screen.takeButton = MainButton(Localize("take_chest_button"), "Ad").RequiringFocus()))
        .cardTemplate = Assets.Get<UnknownCardView>("Items/UnknownCard");

    /// <summary>
    /// The question mark is a child of the still empty image, so it lies over whatever picture the
    /// image is given.
    /// </summary>
    [Template("Items/UnknownCard")]
    private static void UnknownCard(UnknownCardView view) => view.At(Box(204, 224)).Has(Panel(Inset, Stretch(),
            view.rarityText = Text(Small, Top(30).Sized(196, 44)),
            view.image = EmptyImage(Box(110, 110)).Has(Text(Heading, Stretch(), "?")),
            view.rangeText = Text(Medium, Bottom(32).Sized(190, 50))))
        .unitRaritiesData = Assets.Get<UnitRaritiesData>("UnitRaritiesData");

    [Template("Layouts/AccountLevelLayout")]
    private static void AccountLevel(AccountLevelLayout screen)
    {
        // Both buttons are made before the tree so that they can be listed together. The order
        // counts: element 0 becomes the dialog's close button and element 1 the large one at the
        // end.
        screen.closeButtons = [CloseButton(), MainButton(Localize("account_continue_button"))];
        screen.Overlay().Has(Dialog(Teal, Localize("account_level_header"), screen.closeButtons[0],
            Showcase(Indigo, Box(ContentWidth, 380),
                Rays(Box(900, 900), Cyan),
                LevelBadge(Blue, screen.levelText = Text(), 260).With(screen.levelUpEffect = TimelinePresets.Pop(from: 0.7f)),
                Sparkles(Box(600, 300), 6)),
            screen.progressBar = ProgressBar(Green, height: 56).WithWidth(ContentWidth),
            Text(Medium, Box(ContentWidth, 100), Localize("account_level_description")),
            Tag(Violet, Localize("account_level_bonus_header")).WithWidth(400),
            Row(StatTile(Red, "SwordCross", Localize("account_level_damage"), screen.damageText = Text()),
                StatTile(Gold, "CircleMultiple", Localize("account_level_gold"), screen.goldText = Text())),
            screen.closeButtons[1]));
    }
}

/*
 * Lays out the kit's widgets on five sheets: pictures, buttons, cards, values and players. The
 * templates pass their rows to Sheet, which sets up the page around them. Small helpers build a
 * widget in a given state, and EachState or a spread over an enum repeats it for the enum's
 * values, so a new value shows up without changes here. The data is fixed, and states are mostly
 * set directly instead of being worked out from it.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>Every pattern of the kit in each of its states. Hover and press the buttons for their other looks.</summary>
internal static class KitSample
{
    /// <summary>
    /// Goes through Artwork.PictureNames, so a new picture appears by itself. Five cells of 190
    /// take 950 of the sheet's 1040, which leaves 90 for the gaps between them.
    /// </summary>
    [Template("Kit/Pictures")]
    private static void Pictures(CanvasRoot page) => Sheet(page, Grid(5, [.. Artwork.PictureNames.Select(name =>
        Group(Box(190, 220), Art(name, Top(90).Sized(190, 164)), Text(Small, Bottom(20), name)))]));

    [Template("Kit/Buttons")]
    private static void Buttons(CanvasRoot page) => Sheet(page,
        SectionTitle(Blue, "BUTTONS"),
        MainButton("CLAIM x3", "Ad"),
        Row(TwoLineButton(Green, "UPGRADE", "2 400", "Coin"), BattleSample.Airstrike()),
        Row(Button(Blue, "TOOLTIP").Explained(() => "Appears when the mouse rests here"), Button(Green, "A VERY LONG LABEL")),
        Row(CompactButton(Green, "240", "Diamond"), CompactButton(Blue, "GO").Has(Badge("3")),
            CloseButton(), HelpButton(), AddButton()),
        SectionTitle(Grey, "DISABLED"),
        MainButton("CLAIM x3", "Ad").Disabled(),
        Row(Button(Blue, "MEDIUM").Disabled(), CompactButton(Green, "240", "Diamond").Disabled(), CloseButton().Disabled()),
        SectionTitle(Blue, "TABS"),
        Tabs(Tab("DAILY"), Tab("WEEKLY"), Tab("SEASON")),
        Row(Shortcut(Violet, "Crown", "VIP"), Shortcut(Teal, "Medal", "QUESTS").Has(Badge()),
            Shortcut(Pink, "Coins2", "FUND").Disabled()));

    /// <summary>
    /// The lambdas name their parameter type because EachState infers the enum from it.
    /// </summary>
    [Template("Kit/Cards")]
    private static void Cards(CanvasRoot page) => Sheet(page,
        SectionTitle(Blue, "REWARDS"),
        EachState((RewardState state) => RewardCard(Indigo, "Coins1", "500").InState(state)),
        EachState((RewardState state) => ListRewardCard(Epic, Artwork.Unit("Conductor"), "x4", "Token").InState(state)),
        EachState((RewardState state) => Milestone("RareChest", "50").InState(state)),
        SectionTitle(Blue, "UNITS"),
        EachState((UnitCardState state) => UnitCard(Rare, Artwork.Unit("Tank"), "TANK", "LV 7").InState(state)),
        SectionTitle(Blue, "LARGE"),
        Row(LargeRewardCard(Indigo, "Coins2", "+1 240"), CardBack(Epic),
            Group(Box(318, 372), ProductCard(Lagoon, "Coins3", "Coin Chest", "5000"),
                CompactButton(Green, "$4.99").At(Bottom(58)))));

    /// <summary>
    /// The three progress bars cover the edges of the range: empty at 0 of 5, partly filled at 2 of
    /// 5 and full at 5 of 5.
    /// </summary>
    [Template("Kit/Values")]
    private static void Values(CanvasRoot page) => Sheet(page,
        Ribbon(Red, "RIBBON"),
        Row(Counter("Coin", "12 480", AddButton()), Amount("Diamond", "300", Large), TimerChip("7h 42m")),
        Row(ProfitBadge("450%", "VALUE"), LevelBadge(Blue, "8"), OldPrice("$8.99"), Tag(Epic, "EPIC"), Emblem(Teal, "Target")),
        Row(ProgressBar(Green).Set(0, 5).WithWidth(280), ProgressBar(Blue).Set(2, 5).WithWidth(280),
            ProgressBar(Gold).Set(5, 5).WithWidth(280)),
        Row(StatTile(Red, "Sword", "Damage", "128", "+12"), StatTile(Teal, "Target", "Range", "2")),
        HintBubble("Click the tank!"),
        SectionTitle(Blue, "LIST ROWS"),
        Task("Coins1", "In progress", 1, 3, RowState.InProgress),
        Task("Swords", "Claimable", 3, 3, RowState.Claimable),
        Task("Trophy", "Done", 1, 1, RowState.Done),
        SettingRow("Setting row", Toggle(isOn: true)));

    /// <summary>
    /// Passed as a collection expression because the rows for PlaceState are spread in between
    /// fixed ones, which a plain argument list can't do.
    /// </summary>
    [Template("Kit/Players")]
    private static void Players(CanvasRoot page) => Sheet(page,
    [
        SectionTitle(Blue, "PLAYERS"),
        Row(Avatar(Artwork.Unit("Tank"), 150), Portrait(Teal, Artwork.Unit("Swift"), 150, "12"), AccountLevel("12", 110)),
        Versus(Box(750, 210), Portrait(Blue, Artwork.Unit("Bastion"), 210), Portrait(Red, Artwork.EnemyUnit("Titan"), 210)),
        .. Enum.GetValues<PlaceState>().Select(Place),
        SectionTitle(Blue, "SQUADS"),
        Row(UnitTile(Epic, Artwork.Unit("Volcano"), "10"), UnitChoice(StateRole.Idle, "Prism"),
            UnitChoice(StateRole.Selected, "Glacier"),
            InStateRole(StateRole.Disabled, HudToggle("Autorenew", "AUTO")),
            InStateRole(StateRole.Active, HudToggle("FastForward", "x2"))),
        Row(AbilityCard(StateRole.Idle, "4"), AbilityCard(StateRole.Active, ""), AbilityCard(StateRole.Disabled, ""),
            AbilityCard(StateRole.Dead, "Lost")),
        Row(InStateRole(StateRole.Idle, ChestPanel()), InStateRole(StateRole.Active, ChestPanel())),
    ]);

    /// <summary>
    /// Called once for Idle and once for Active, so the two panels differ only in the role they are
    /// wrapped in.
    /// </summary>
    private static Control ChestPanel() =>
        LevelChestPanel("EpicChest", "Chest after level 20", ProgressBar(Green, height: 50).Set(2, 5), "CLAIM", 508);

    /// <summary>
    /// Adds the rarity states in a second WithStates call, on top of the roles that InStateRole has
    /// set.
    /// </summary>
    private static StatefulComponent UnitChoice(StateRole state, string id) => InStateRole(state,
        SquadCard(Artwork.Unit(id), Artwork.Unit("Tank"), "Lv. 7", "1 240", "Selected")).WithStates([.. RarityStates.Reverse()]);

    /// <summary>
    /// The picture fill of 0.45 and the bar at 0.8 are the same for all roles, so differences
    /// between the cards come from the role and the caption.
    /// </summary>
    private static StatefulComponent AbilityCard(StateRole state, string caption) => InStateRole(state, UnitAbilityCard(
        Artwork.Unit("Tempest"), Group(Stretch(), Art("Rockets", Stretch())), new Image { FillAmount = 0.45f }, caption,
        ProgressBar(Green, 0.8f, height: 30))).WithStates([.. RarityStates.Reverse()]);

    /// <summary>
    /// Wraps a part in a view of the same size, so the part needs its size before it gets here. The
    /// wanted role goes first and the full set follows, which names that role twice. For the roles
    /// used here the set is the same, so only the first place tells one call from another: keep it
    /// at the head.
    /// </summary>
    private static StatefulComponent InStateRole(StateRole state, Control part) =>
        View(Box(part.Size.X, part.Size.Y), part)
            .WithStates([state, StateRole.Idle, StateRole.Selected, StateRole.Active, StateRole.Disabled, StateRole.Dead,
                StateRole.Unavailable]);

    /// <summary>
    /// The badge and the row hold separate states, so both are given the same one.
    /// </summary>
    private static Control Place(PlaceState state) => PlaceRow(PlaceBadge("3").InState(state).At(Left(66)),
        Portrait(Violet, Artwork.Unit("Comet"), level: "9").At(Left(182)),
        Text(Large, Left(430).Sized(340, 60), "Player").AlignLeft()).InState(state);

    /// <summary>
    /// The state isn't derived from progress and goal, so callers must pass values that agree, such
    /// as 3 of 3 with Claimable. The button is disabled in Done alone.
    /// </summary>
    private static Control Task(ImageSlot picture, string name, int progress, int goal, RowState state) => ListRow(
        RowPicture(picture),
        RowText(name, TopLeft(370, 54).Sized(380, 56)),
        RowProgress().Set(progress, goal).At(BottomLeft(420, 62)).WithWidth(480),
        RowButton("BUTTON").At(Right(132, 2)).DisabledIn(RowState.Done)).InState(state);

    /// <summary>
    /// Calls create once per enum value, in the order of the underlying numbers, and puts the
    /// results side by side. All values must therefore fit in one row of the sheet.
    /// </summary>
    private static Row EachState<TState>(Func<TState, Control> create) where TState : struct, Enum =>
        Row([.. Enum.GetValues<TState>().Select(create)]);

    /// <summary>
    /// Common frame of the sheets: rows are stacked in a column 1040 wide, so wider rows need
    /// splitting, as the buttons and cards do.
    /// </summary>
    private static void Sheet(CanvasRoot page, params ReadOnlySpan<Component> rows)
    {
        TextPopup.Preload();
        page.With(new ExplanationTrigger()).Has(Page(BluePage, Column(rows).WithWidth(1040)));
    }
}

/*
 * Builds the page of the collection, the tile for one card and the dialog with a card's details.
 * Each template method receives a view and fills it in one pass: plain values first, then a tree
 * of parts, where assignments inside the tree store parts in the view's fields as they are placed.
 * The page and the tile are tied together by a shared key. Small helpers return finished parts
 * with their own fields set. Whatever the tree reads back, such as squad slots, parameters or the
 * close button, has to be assigned before the tree is built.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Garage;

internal static class GarageScreens
{
    /// <summary>
    /// Registers the tile template and is also what the page stores in cardTemplate, so both ends
    /// change together.
    /// </summary>
    private const string CardKey = "Items/GarageCard";
    /// <summary>
    /// The team panel is computed from this size. Four cards take 4 * 228 = 912 of its 1040 units.
    /// In a wide window two take 456 of 2 * 228 + 80 = 536, and two rows take 680 of 2 * 340 + 64 =
    /// 744.
    /// </summary>
    private const float CardWidth = 228, CardHeight = 340;
    private const CounterType Counters = CounterType.Soft | CounterType.Hard | CounterType.AccountLevelExp;

    [Template("Layouts/GarageLayout")]
    private static void Overview(GarageLayout screen)
    {
        // Each value of the enum gets a squad slot and a filter tab, in the order of this array. A
        // new value therefore needs artwork under its name and a text for GetUnitTypeKey. The team
        // panel has room for four slots, so a fifth needs a larger panel.
        var types = Enum.GetValues<UnitType>();
        screen.CurrencyCounters = Counters;
        screen.HasBottomButtons = true;
        screen.HasSettingButton = true;
        screen.openAudioKey = "";
        screen.closeAudioKey = "";
        screen.cardTemplate = CardKey;
        // Has to come before the tree, which reads each slot's Parent for the team grid.
        // ToDictionary calls Slot once per type and throws if two names in the enum share a value.
        screen.squadSlots = types.ToDictionary(type => type, Slot);
        screen.Has(Page(BluePage,
            SideScenery(-1, Artwork.UnitOnStand("Tank"), "Token"),
            SideScenery(1, Artwork.UnitOnStand("Helicopter"), "Token"),
            BesideList(2 * CardWidth + 80, screen.scrollView = ScrollList(Stretch(),
                    screen.filters = Tabs([Tab(Localize(BUTTON_ALL)), .. types.Select(Filter)]).WithWidth(1000).AcrossColumns(),
                    screen.openCardsBlock = Column(
                        SectionTitle(Blue, Localize(HEADER_MY_COLLECTION)),
                        screen.openCardsParent = Grid(4, CardWidth, CardHeight).FillsWidth()),
                    screen.lockedCardsBlock = Column(
                        SectionTitle(Grey, Localize(HEADER_TO_BE_FOUND)),
                        screen.lockedCardsParent = Grid(4, CardWidth, CardHeight).FillsWidth()),
                    Group(Box(0, 30))),
                Ribbon(Blue, Localize(HEADER_MY_TEAM), width: 560, height: 150).Wide(Box(500, 120)),
                Panel(Inset, Box(1040, CardHeight + 56),
                        Grid(4, [.. screen.squadSlots.Values.Select(slot => slot.Parent)])
                            .WhenWide((grid, isWide) => grid.Columns = isWide ? 2 : 4))
                    .Wide(Box(2 * CardWidth + 80, 2 * CardHeight + 64)),
                Group(Box(1000, 84),
                        Amount("Power", screen.powerText = Text(), Heading).Explained("explain_power").Wide(Left(150)),
                        screen.collectedCardsText = Text(Small, Right(130).Sized(260, 50)).Colored(Muted))
                    .Wide(Box(2 * CardWidth + 80, 84))).BetweenBars()));

        // The tab gets a text because Tab takes one, but the text is inactive and the picture
        // stands in for it. The enum name picks the artwork and also forms the control's name, so
        // renaming a value changes both.
        static Tab Filter(UnitType type) =>
            Tab(Text().Inactive()).Has(Art(Artwork.Unit($"{type}"), Box(110, 84))).Named($"{type}Filter");
    }

    [Template(CardKey)]
    private static void Tile(CardView view)
    {
        view.raritiesData = Host.Current.Assets.Get<UnitRaritiesData>("UnitRaritiesData");
        // Only the icons are taken, without their keys, so their order in the asset is all that
        // tells them apart here.
        view.unitTypeIcons = [.. Host.Current.Assets.Get<UnitTypeViewData>("UnitTypeViewData").Icons.Values];
        (view.powerColor, view.biggerPowerColor) = (Color.White, Positive);
        // The power chip and the lock text lie in almost the same place, so the Locked state hides
        // the one and shows the other. The rarity text also appears only in Locked. The counter of
        // rewards starts inactive and stays unseen until something activates it.
        view.At(Box(CardWidth, CardHeight)).Has(view.card = UnitCard(Common, EmptyImage(), Text(), Text()).At(Stretch()).Has(
            view.unitTypeImage = EmptyImage(BottomLeft(38, 130).Sized(56, 56)),
            view.powerParent = Chip("Power", view.powerText = Text(), Small).Explained("explain_unit_power")
                .At(Bottom(130, 34).Sized(140, 44)).HiddenIn(UnitCardState.Locked),
            Text(Small, Bottom(128, 24).Sized(160, 44), Localize(LOCK_UNITS_BODY)).VisibleIn(UnitCardState.Locked),
            // The colour of an owned card shows its rarity.
            view.rareTypeText = Text(Small, TopLeft(88, 30).Sized(164, 44)).VisibleIn(UnitCardState.Locked),
            view.biggerPowerParent = Art("Up", BottomRight(28, 170).Sized(34, 38)).With(TimelinePresets.Pulse().PlayOnEnable()),
            view.frameParticleParent = Group(Stretch()),
            view.rewardsCounterText = Text(Large, Right(56, 20).Sized(110, 60)).Inactive(),
            view.newParent = Tag(Red, Localize(NEW_UNITS_HEADER), Small).At(TopLeft(56, 72)).WithWidth(130).Tilted(8)));
        // The card makes its own picture and tokens, so they can be reached only after view.card
        // is set in the tree above.
        view.card.Picture.At(Stretch(14, 40, 14, 146));
        view.card.Tokens.Explained("explain_tokens");
    }

    [Template("Layouts/CardLayout")]
    private static void Details(CardLayout screen)
    {
        screen.upgradeTextColors = [Color.White, Red.Top];
        // Three separate calls, because each row is a control with its own images and texts and
        // can stand in only one place in the tree.
        screen.abilities = [Ability(), Ability(), Ability()];
        // This order is also the order in the dialog's grid, where five tiles in two columns need
        // three rows. Each entry ties a type to the tile that shows it.
        screen.cardParameters =
        [
            new(CardParametersType.Damage, Stat(Red, "Sword")),
            new(CardParametersType.AttackRange, Stat(Teal, "Target")),
            new(CardParametersType.AttackSpeed, Stat(Orange, "Reload")),
            new(CardParametersType.MoveSpeed, Stat(Blue, "Speedometer")),
            new(CardParametersType.Health, Stat(Pink, "Heart")),
        ];
        // Set before the dialog is built, which takes this same button as closeButtons[0]. The
        // array and the dialog thus share one control.
        screen.closeButtons = [CloseButton()];
        // Ready and Locked are declared for the whole view because the upgrade button below relies
        // on them: its words and its surface turn grey in Locked.
        screen.view = screen.Overlay(Counters).AsView().WithStates(RarityStates)
            .WithStates(StateRole.Ready, StateRole.Locked);
        // The abilities are spread into the list, so each is a part of the dialog in its own right
        // and not one block. The experience chip hangs on the upgrade button and moves with it.
        screen.Has(Dialog(RarityRibbon(screen.nameText = Text()), screen.closeButtons[0],
        [
            Preview(screen),
            screen.tokensHintText = Text(Small, Box(ContentWidth, 36)).Colored(Yellow),
            Grid(2, [.. screen.cardParameters.Select(row => row.CardParameter)]),
            .. screen.abilities,
            screen.buttonsRow = Row(
                screen.UseButton = Button(Blue, Localize(BUTTON_USE)).WithWidth(296).Named("Use"),
                screen.UpgradeButton = TwoLineButton(Green,
                        Text(Localize(BUTTON_UPGRADE)).GreyIn(StateRole.Locked), screen.costText = Text(), "Coin")
                    .GreySurfaceIn(StateRole.Locked).WithWidth(580).Named("Upgrade")
                    .Has(screen.accountLevelExperienceParent =
                        Chip("Experience", screen.addExpText = Text(), Small).Explained("explain_experience")
                            .At(TopRight(50, 6)).WithWidth(164))),
        ]));
    }

    /// <summary>
    /// Besides returning the picture area, this sets the screen's preview, level, rarity, type,
    /// power and progress fields. Call it once per screen, since a second call would point those
    /// fields at new parts.
    /// </summary>
    private static Control Preview(CardLayout screen) => Group(Box(ContentWidth, 600),
        RarityShowcase(Stretch(0, 0, 0, 34),
            Hero(screen.unitPreview = EmptyImage(), Center(0, 8).Sized(620, 480), Cream.WithAlpha(0.6f)),
            LevelBadge(Blue, screen.levelText = Text(), size: 140).Explained("explain_unit_level").At(TopLeft(100, 100)),
            Text(Small, TopLeft(100, 188).Sized(180, 40), Localize("unit_level_caption")),
            RarityTag(screen.unitRarityTypeText = Text()).At(TopRight(140, 58)),
            Chip(screen.unitTypeImage = EmptyImage(), screen.unitTypeText = Text(), Small).At(TopRight(132, 136)).WithWidth(224),
            Text(Small, BottomLeft(128, 134).Sized(180, 40), Localize("unit_power_caption")),
            Chip("Power", screen.powerText = Text()).Explained("explain_unit_power").At(BottomLeft(128, 84)).WithWidth(190)),
        screen.cardsProgress = ProgressBar(Green, height: 60).Explained("explain_tokens").At(Bottom(30))
            .Has(Art("Token", Left(0)), Text(Small, Left(120).Sized(140, 40), Localize("unit_tokens_caption")).AlignLeft(),
                screen.levelUpCompleteImage = Art("Up", Right(4, 6))));

    private static GarageLayout.SquadSlot Slot(UnitType type)
    {
        // The with expression copies Night and leaves the shared plate as it is. The copy takes
        // its corner radius from Inset, the surface of the team panel around the slots.
        var placeholder = Panel(Night with { Radius = Inset.Radius }, Stretch(),
            Art(Artwork.Unit($"{type}"), Top(130).Sized(180, 150)).Colored(Ink.WithAlpha(0.6f)),
            Text(Medium, Bottom(84).Sized(210, 46), Localize(GetUnitTypeKey(type))),
            Text(Small, Bottom(40).Sized(210, 40), Localize("squad_slot_empty")).Colored(Muted));
        var button = new Button().At(Stretch()).Has(HoverHighlight());
        // A click on the empty slot plays feedback on the placeholder and shows the hint. The
        // subscription ends with the button, so it does not outlive the slot.
        button.OnClick.Subscribe(_ => LockedFeedback.Play(placeholder, Localize("squad_slot_hint"))).UntilDestroyed(button);
        // The button is a child of the placeholder, so hiding the placeholder also removes the
        // hint's click area, while the outer group keeps the slot's place in the grid.
        return new(Group(Box(CardWidth, CardHeight), placeholder.Has(button)), placeholder);
    }

    private static CardParameter Stat(Plate color, string icon)
    {
        var stat = new CardParameter();
        // The four texts are stored in stat while they are handed to the tile. The tile is built
        // first because its size becomes the size of the parameter around it.
        var tile = StatTile(color, icon, stat.titleText = Text(), stat.valueText = Text(), stat.addValueText = Text(),
            stat.effectText = Text());
        stat.addValueText.Explained("explain_stat_gain");
        return stat.At(Box(tile.Size.X, tile.Size.Y)).Has(tile);
    }

    private static AbilityParameter Ability()
    {
        // Created ahead of its content, because the expression below stores the emblem and both
        // texts in its fields while it lays them out.
        var row = new AbilityParameter();
        return row.At(Box(ContentWidth, 148)).Has(ListRow(
            row.frameImage = TintedEmblem(row.image = EmptyImage(), size: 100).At(Left(72, 3)),
            RowText(row.headerText = Text(), TopLeft(510, 38).Sized(730, 50)),
            RowText(row.descriptionText = Text(), TopLeft(510, 96).Sized(730, 76), Small)).At(Stretch()));
    }
}

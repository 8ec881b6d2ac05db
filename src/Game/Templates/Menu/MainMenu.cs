/*
 * Builds the main menu and the dialogs for settings, controls, restoring purchases, rating and
 * consent. Each method with a Template attribute receives a screen object, adds controls to it
 * and, where code needs them later, stores them in the screen's fields. Those assignments sit
 * inside the argument lists, so a control is created, stored and placed in one expression, and
 * evaluation order matters. The private helpers build the menu's mode buttons, side columns and
 * chest track, and the stars of the rating dialog.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Menu;

internal static class MainMenu
{
    /// <summary>
    /// The two start buttons share one group, and the boss button starts inactive, so code can swap
    /// them without moving anything. In a narrow window the mode buttons stand 430 to either side
    /// of the middle: the group reaches 320 and a mode button starts at 355, which leaves a gap of
    /// 35. In a wide window everything in this row moves to the bottom right corner and shrinks.
    /// </summary>
    [Template("Layouts/MainLayout", "preload")]
    private static void Menu(MainLayout screen)
    {
        screen.CurrencyCounters = CounterType.Soft | CounterType.Hard | CounterType.AccountLevelExp;
        screen.HasBottomButtons = screen.HasSettingButton = true;
        (screen.openAudioKey, screen.closeAudioKey) = ("", "");
        (screen.bossButtonTextSizeFirstRow, screen.bossButtonTextSizeSecondRow) = (75, 100);
        // The blocker is added first so that the controls after it lie in front of it and can
        // still be pressed.
        screen.With(new ControlGroup()).Has(
            InputBlocker(),
            screen.sideColumns = SideButtons(),
            screen.progressionMap = ProgressionMap(),
            Group(Bottom(370).Sized(640, 168),
                    screen.simpleStartButtonView =
                        TwoLineButton(Gold, Localize("menu_play"), screen.simpleStartButtonLabel = Text()).Named("Play"),
                    screen.bossStartButtonView = CustomButton(Red, 640, 168,
                            Art("Swords", Left(84).Sized(112, 112)),
                            screen.bossStartButtonLabel = Text(Heading.On(Red), Stretch(140, 0, 140, 0)),
                            Art("Swords", Right(84).Sized(112, 112)))
                        .Named("Play").Inactive())
                .Wide(BottomRight(270, 84).AtWindow(), 0.78f),
            screen.arenaButton = ForMode<ArenaMenuButton>("Arena", Red, "Trophy", "explain_arena")
                .At(Bottom(370, 430).Sized(150, 150)).Wide(BottomRight(610, 92).AtWindow(), 0.8f),
            screen.autoBattlerButton =
                ForMode<AutoBattlerMenuButton>("AutoBattle", Blue, Artwork.EnemyUnit("Titan"), "explain_auto_battle")
                    .At(Bottom(370, -430).Sized(150, 150)).Wide(BottomRight(766, 92).AtWindow(), 0.8f));
        // The field is filled inside the expression above, so this line has to come after it.
        screen.bossStartButtonView.IsDefault = true;
    }

    /// <summary>
    /// Wraps a shortcut button in a new view of type T and fills the view's fields on the way. The
    /// dot is assigned within Has, which runs before the arguments of Explained are evaluated, so
    /// Explained gets the finished dot. The locked hint is passed as a function and read when it is
    /// asked for. The notice key derives from the explanation key: "explain_arena" gives
    /// "explain_arena_notice".
    /// </summary>
    private static T ForMode<T>(string name, Plate color, ImageSlot picture, string explanationKey) where T : ModeButton, new()
    {
        var view = new T();
        return view.Has(view.button = Shortcut(color, picture, view.label = Text()).Named(name).Has(
                view.notificationDot = Badge(), view.lockMark = Art("Lock", TopRight(20, 24).Sized(62, 62)))
            .Explained(explanationKey, view.notificationDot, $"{explanationKey}_notice", () => view.LockedHint));
    }

    [Template("Layouts/SettingsLayout")]
    private static void Settings(SettingsLayout screen)
    {
        screen.IsOverlay = true;
        screen.onStateAudio = "ui_tap";
        screen.offStateAudio = "ui_menu_close";
        // CanStandAside must wrap the finished dialog, because it looks up the dimming layer as
        // its first child and the layout among its children. The placement it hands out lets code
        // move the dialog to the right in a wide window. IgnoreLayout keeps the last button at its
        // own corner, outside the flow of rows.
        screen.With(new ControlGroup()).Has(InputBlocker(), Dialog(
            Blue, Localize(SETTINGS_HEADER), screen.closeButton = CloseButton(),
            screen.pauseNotice = Text(Large, Box(ContentWidth, 60), Localize("settings_battle_paused")).Colored(Yellow),
            SettingRow(Localize(SETTINGS_MUSIC), screen.musicButton = Toggle()),
            SettingRow(Localize(SETTINGS_SOUND), screen.soundsButton = Toggle()),
            screen.vibrationRow = SettingRow(Localize(SETTINGS_VIBRATION), screen.vibrationButton = Toggle()),
            SettingRow(Localize("settings_full_screen"), screen.fullScreenToggle = Toggle()).KeepWithNext(),
            SettingRow(Localize("settings_quality"), screen.qualityDropdown = Dropdown(
                Localize("settings_quality_low"), Localize("settings_quality_medium"), Localize("settings_quality_high"))),
            screen.usageDataRow = SettingRow(Localize(SETTINGS_WITHDRAW),
                screen.withdrawConsentButton = Toggle().Explained("explain_usage_data")),
            screen.controlsButton = Link("settings_controls"),
            screen.authorizationButton = Button(Blue, Localize(SETTINGS_AUTHENTICATION)).WithWidth(ContentWidth)
                .Has(screen.authNotification = Badge()),
            screen.restorePurchases = Link(SETTINGS_RESTORE_PURCHASES),
            screen.supportButton = Link(SETTINGS_SUPPORT),
            screen.privacyPolicyButton = Link(SETTINGS_PRIVACY),
            screen.leaveBattleButton = Link("settings_leave_battle"),
            screen.restartBattleButton = Link("settings_restart_battle"),
            screen.quitButton = Link("settings_quit"),
            screen.cheatButton = new Button { HasPressAnimation = false, CanHaveFocus = false }
                .At(BottomLeft(40, 30).Sized(80, 56)).IgnoreLayout())
            .CanStandAside(out screen.sidePlacement));

        // Takes a key and localizes it here, unlike Button, which takes finished text. Passing
        // localized text would look it up a second time.
        static Button Link(string key) => Button(Grey, Localize(key)).WithWidth(ContentWidth);
    }

    [Template("Navigation/ControlsScreen")]
    private static void Controls(ControlsScreen screen)
    {
        // Each name yields two text keys and one row, in this order: "send" needs "controls_send"
        // for the title and "controls_send_input" for the input.
        string[] actions =
            ["send", "send_all", "cancel", "map", "airstrike", "abilities", "pause", "choose", "press", "full_screen"];
        screen.With(new ControlGroup()).Has(Dialog(Blue, Localize("controls_header"), screen.closeButton = CloseButton(),
            [.. actions.Select(action => SettingRow(Localize($"controls_{action}"),
                Text(Medium, Box(440, 90), Localize($"controls_{action}_input")).Colored(Yellow)))]));
    }

    [Template("Navigation/RestorePurchasesScreen")]
    private static void RestorePurchases(RestorePurchasesScreen screen) => screen.AsConfirmation(
        Localize("settings_restore_header"), "Diamond", Localize("settings_restore_question"),
        Localize("settings_restore_yes"), Localize("settings_restore_no"));

    /// <summary>
    /// Both dialogs are built at once under one overlay, each with its own ControlGroup, through
    /// which code can address them separately. Neither gets a close button; instead Escape presses
    /// the later or the decline button.
    /// </summary>
    [Template("Layouts/CustomRateUsLayout")]
    private static void RateUs(CustomRateUsLayout screen)
    {
        // The stars are created once and kept, so the row below shows the same objects that the
        // screen holds, with index 0 first.
        screen.stars = [.. Enumerable.Range(0, 5).Select(_ => Star())];
        screen.Overlay().Has(
            Dialog(Violet, Localize(TITLE_RATEUS_TEXT), null,
                    Showcase(Purple, Box(ContentWidth, 380), Hero(Artwork.UnitOnStand("Tank"), Box(400, 310), PinkLight)),
                    Text(Large, Box(ContentWidth, 70), Localize(DESCRIPTION_RATEUS_TEXT)),
                    Row([.. screen.stars.Select(star => star.Button)]),
                    Row(
                        Group(Box(400, 120), screen.laterButton = Button(Grey, Localize(LATER_BUTTON_TEXT))
                            .Cancels()),
                        screen.rateButton = Button(Gold, Localize(RATE_BUTTON_TEXT))))
                .With(screen.rateParent = new ControlGroup()),
            Dialog(Teal, Localize(TITLE_CONSENT_TEXT), null,
                    Paragraph(Localize(DESCRIPTION_CONSENT_TEXT)),
                    Row(
                        screen.declineConsentButton = Button(Grey, Localize(DECLINE_CONSSENT_BUTTON_TEXT))
                            .Cancels(),
                        screen.applyConsentButton = Button(Gold, Localize(APPLY_CONSSENT_BUTTON_TEXT))))
                .With(screen.consentParent = new ControlGroup()));
    }

    /// <summary>
    /// The grey star lies behind the filled one and is inset by 8, so an active filled star covers
    /// it. The wrapper receives the button and the filled star; activating the latter also plays
    /// its pop again.
    /// </summary>
    private static CustomRateUsLayout.StarButtonWrapper Star()
    {
        var filled = Art("Star", Stretch()).With(TimelinePresets.Pop(from: 0.6f).PlayOnEnable());
        var empty = Art("Star", Stretch(8)).Greyed().Colored(Muted);
        return new(new Button().RequiringFocus().At(Box(150, 150)).Has(empty, filled, HoverHighlight()), filled);
    }

    private static SideColumns SideButtons()
    {
        var columns = new SideColumns();
        return columns.At(Stretch()).Has(
            columns.leftOfferButtonsParent = SideColumn(TopLeft(130, 240), TopLeft(100, 130)),
            columns.rightOfferButtonsParent = SideColumn(TopRight(130, 240), TopRight(100, 130)));

        static Column SideColumn(Place top, Place wideTop)
        {
            // With the pivot at the top centre, the column keeps its upper end in place and grows
            // downwards as buttons are added.
            var column = Column().WithWidth(170);
            column.Transform.Pivot = new Vector2(0.5f, 1);
            // The wide spacing is subject to the scale of 0.8, so 56 appears as 44.8, against 28
            // in a narrow window.
            return column.At(top.AtWindow()).Wide(wideTop.AtWindow(), 0.8f)
                .WhenWide((part, isWide) => part.Spacing = isWide ? 56 : 28);
        }
    }

    private static ProgressionMapBehaviour ProgressionMap()
    {
        // The points are created before the track, because the map and the track must share the
        // same three objects.
        var map = new ProgressionMapBehaviour { points = [Point(), Point(), Point()] };
        return map.At(Bottom(640).Sized(860, 270)).Wide(BottomLeft(208, 122).Sized(500, 270).AtWindow(), BarScale).Has(
            Frame(Stretch(), map.track = MilestoneTrack(ProgressBar(Green, height: 36), map.points)
                .At(Bottom(72, -36)).WithWidth(680).Wide(Bottom(72, -34).Sized(400, 36)))).Explained("explain_level_chests");
    }

    private static ProgressionPointBehaviour Point()
    {
        var point = new ProgressionPointBehaviour();
        // This picture and the empty chest fill the same area with opposite conditions on the
        // Taken state, so one of them shows at a time. Their parent image draws nothing itself.
        var closed = Art("WoodChest", Stretch()).HiddenIn(RewardState.Taken);
        var chest = EmptyImage().Has(closed, Art("EmptyChest", Stretch()).VisibleIn(RewardState.Taken));
        point.chest = chest;
        // The pulse moves only the closed chest, not the whole point. The take button is added
        // last and so lies over the hint button while both are active.
        return point.At(Box(140, 190)).With(point.readyToOpenAnimation = TimelinePresets.Pulse(closed))
            .Explained(() => point.Hint).Has(
            point.view = Milestone(chest, point.levelIndexText = Text()),
            point.hintButton = new Button().At(Stretch(4, 0, 4, 0)),
            point.takeButton = new Button().At(Stretch(4, -4, 4, -4)).Named("Chest").Has(HoverHighlight()));
    }
}

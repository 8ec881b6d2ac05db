/*
 * Checks how the menu's screens open, close and hand on the keyboard focus. Each test begins with
 * StartInMenu, which leaves the game in the main menu before the given level with the menu
 * tutorials skipped. It then acts by taps, keys or direct calls of the UiController and reads the
 * top layout or the focused control. The waits between the steps matter, since screens change over
 * several frames and an early key or check would meet the previous one. An error logged on the way
 * fails the test when the game quits.
 */
using Skirmish.Battle.Input;
using Skirmish.Battle.Map;
using Skirmish.Data.Profiles;
using Skirmish.Engine.Input;
using Skirmish.Framework;
using Skirmish.Playtest;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Game.Tests.App;

public sealed class MenuNavigationTests : MenuJourneyTest
{
    /// <summary>
    /// Looked up on each use, because StartInMenu and Restart replace the session and a kept
    /// controller would belong to the ended game.
    /// </summary>
    private UiController Ui => Game.Get<UiController>();

    [Fact]
    public void The_main_button_works_after_a_path_has_added_the_menu_below_the_shop()
    {
        StartInMenu(level: 12);
        Game.Press(Game.MenuButton(MenuButtonType.Shop));
        // The path's commands run directly on the controller while the shop is open. The main
        // button then has to close the shop although a main layout has already been added.
        foreach (var command in Ui.CommonUiData.UiPathFactory.GetPath("main")) Game.Host.Run(() => command.Execute(Ui, default));

        Game.Press(Game.MenuButton(MenuButtonType.Main));
        Assert.Null(Game.Find<ShopLayout>());
        Assert.True(Game.IsReachable(Game.Find<MainLayout>()!.PlayButton));
    }

    [Fact]
    public void Other_screens_open_after_a_double_click_on_an_offer_without_a_layout_path()
    {
        StartInMenu(level: 12);
        // Both loads are started without waiting for the first, as a double click does.
        for (var clicks = 0; clicks < 2; clicks++) Ui.LoadLayoutAsync(path: null!, "offer").Forget();
        Game.Wait(1);
        // Clears what the missing path has logged, since the base class would otherwise fail the
        // test at the end.
        Game.Errors.Clear();
        Game.Press(Ui.TopPanel.SettingsButton);
        Assert.IsType<SettingsLayout>(Ui.GetTopLayout());
    }

    [Fact]
    public void The_keyboard_frame_is_hidden_until_Tab_is_pressed()
    {
        StartInMenu(level: 12);
        var frame = Game.Find<FocusRing>()!.frame.Object;
        Assert.False(frame.IsActive);
        Game.PressKey(Key.Tab);
        Assert.True(frame.IsActive);
    }

    [Fact]
    public void The_keyboard_frame_does_not_cover_a_badge_at_the_windows_edge()
    {
        StartInMenu(level: 12);
        var shop = Ui.MenuButtons[0];
        while (Game.Host.KeyboardFocus.Control != shop.Button) Game.PressKey(Key.Tab);
        // While its button has the focus, the badge is drawn on the focus layer itself, so the
        // frame cannot hide it.
        Assert.Equal(CanvasLayers.Focus, shop.notification.GetComponent<DrawOrder>()?.Layer);
    }

    [Fact]
    public void A_dialog_that_opens_from_the_settings_hides_them_until_it_is_closed()
    {
        StartInMenu(level: 12);
        Game.Press(Ui.TopPanel.SettingsButton);
        Game.Wait(1);
        var settings = Game.Find<SettingsLayout>()!;
        Game.Press(settings.controlsButton);
        Game.Wait(1);
        // The settings stay loaded below the dialog and are only faded out, so the same instance
        // can be checked again after Escape.
        Assert.True(settings.closeButton.IsFadedOut);
        Game.PressEscape();
        Game.Wait(1);
        Assert.False(settings.closeButton.IsFadedOut);
    }

    [Fact]
    public void A_command_opens_the_garage_with_its_cards()
    {
        StartInMenu(level: 12);
        // The command runs without a press on the garage tab. Finding a card by its id shows that
        // the layout was also filled.
        Game.Host.Run(() => new ShowLayoutCommand<GarageLayout, object?>(null).Execute(Ui, default));
        Game.Wait(1);
        Assert.NotNull(Game.Find<GarageLayout>()!.GetCardById("Tank"));
    }

    [Theory]
    [InlineData(MenuButtonType.Shop)]
    [InlineData(MenuButtonType.Garage)]
    public void Escape_leads_back_to_the_battle_tab_and_the_focus_to_its_main_button(MenuButtonType tab)
    {
        StartInMenu(level: 12);
        while (Game.Host.KeyboardFocus.Control != Game.MenuButton(tab)) Game.PressKey(Key.Tab);
        Game.PressKey(Key.Enter);
        Game.Wait(1);
        Assert.IsNotType<MainLayout>(Ui.GetTopLayout());
        Game.PressEscape();
        Game.Wait(1);
        // The focus was on the other tab before, so it has to move to the play button and not just
        // stay where it was.
        Assert.Equal(Assert.IsType<MainLayout>(Ui.GetTopLayout()).PlayButton, Game.Host.KeyboardFocus.Control);
    }

    [Fact]
    public void Escape_leads_from_the_shop_of_the_arena_back_to_the_arena_and_then_to_the_menu()
    {
        StartInMenu(level: 12);
        Game.Press(Game.Find<MainLayout>()!.ArenaButton);
        Game.Wait(1);
        // The shop is opened by the buy button inside the arena and not by its tab, so that Escape
        // has the arena to go back to.
        var shop = Game.Find<ArenaLayout>()!.view.GetInnerComponent(InnerComponentRole.BuyButton);
        Game.Press(shop.GetButton(ButtonRole.ShopButton).Button);
        Game.Wait(1);
        Assert.IsType<ShopLayout>(Ui.GetTopLayout());
        Game.PressEscape();
        Game.Wait(1);
        Assert.IsType<ArenaLayout>(Ui.GetTopLayout());
        Game.PressEscape();
        Game.Wait(1);
        Assert.IsType<MainLayout>(Ui.GetTopLayout());
        // The shop must be closed for good and not remain below the menu.
        Assert.Null(Game.Find<ShopLayout>());
    }

    [Fact]
    public void Arrows_select_the_graphics_quality_every_time_its_list_opens()
    {
        StartInMenu(level: 12);
        Game.Press(Ui.TopPanel.SettingsButton);
        Game.Wait(1);
        var quality = Game.Find<Dropdown>()!;
        Game.Host.KeyboardFocus.MoveTo(quality);
        // Enter opens the list, Down moves one entry on and Enter takes it. The first pass goes
        // from 0 to 1, the second from 1 to 2. A list that began at its first entry each time it
        // opened would give 1 again in the second pass.
        foreach (var selected in new[] { 1, 2 })
        {
            quality.Value = selected - 1;
            foreach (var key in new[] { Key.Enter, Key.Down, Key.Enter })
            {
                Game.PressKey(key);
                Game.Wait(1);
            }
            Assert.Equal(selected, quality.Value);
            Game.Host.KeyboardFocus.MoveTo(quality);
        }
    }

    [Fact]
    public void Enter_on_the_battle_tab_and_again_starts_the_battle()
    {
        StartInMenu(level: 12);
        Game.Press(Game.MenuButton(MenuButtonType.Garage));
        // The first Enter opens the battle tab and moves the focus to the play button, so the
        // second one starts the battle without any Tab between them.
        Game.Host.KeyboardFocus.MoveTo(Ui.MenuButtons[1].Button);
        Game.PressKey(Key.Enter);
        Game.Wait(1);
        Assert.IsType<MainLayout>(Ui.GetTopLayout());
        Game.PressKey(Key.Enter);
        Game.Wait(3);
        Assert.IsType<CoreLayout>(Ui.GetTopLayout());
    }

    [Fact]
    public void Enter_closes_the_dialog_of_an_unknown_unit_and_its_card_has_the_focus_again()
    {
        StartInMenu(level: 12);
        Game.Press(Game.MenuButton(MenuButtonType.Garage));
        var card = Game.Find<GarageLayout>()!.GetCardById("Titan")!.Object.FindInChildren<Button>();
        while (Game.Host.KeyboardFocus.Control != card) Game.PressKey(Key.Tab);

        Game.PressKey(Key.Enter);
        Game.Wait(1);
        Assert.IsType<CardLayout>(Ui.GetTopLayout());
        // Enter closes the dialog only if the focus has moved into it. On closing, it has to
        // return to the card that opened it.
        Game.PressKey(Key.Enter);
        Game.Wait(1);
        Assert.IsType<GarageLayout>(Ui.GetTopLayout());
        Assert.Equal(card, Game.Host.KeyboardFocus.Control);
    }

    [Fact]
    public void A_starting_battle_ignores_the_settings_button_and_accepts_a_swipe_at_once()
    {
        StartInMenu(level: 12);
        var settings = Ui.TopPanel.SettingsButton;
        Assert.True(Game.IsReachable(settings));
        Game.Tap(Game.Find<MainLayout>()!.PlayButton);
        // This tap comes right after the one on the play button, while the battle is still
        // starting. The button was reachable just before, so a settings layout would open if the
        // tap were accepted.
        Game.Tap(settings);
        Game.Host.Run(() => Frames.Until(() => Game.Find<LevelBehaviour>() is { IsLevelStarted: true }), maxFrames: 1200);
        Assert.Null(Game.Find<SettingsLayout>());

        var swipes = 0;
        // Counts from the moment the level has started, with no wait before the swipe, so input
        // that is accepted late would leave the count at 0.
        using var subscription = Game.Find<LevelBehaviour>()!.Input.Subscribe<StartConnectBuildingsData>(_ => swipes++);
        var building = Game.Find<MapBehaviour>()!.Buildings.Values.First(building => building.Owner.Id == "player");
        // The swipe starts and ends on the same building, because only its start is counted.
        Game.Swipe(building.Transform.Position, building.Transform.Position);
        Assert.Equal(1, swipes);
        Game.Wait(3);
        Assert.True(Game.IsReachable(settings));
    }

    [Fact]
    public void After_a_level_chest_the_focus_goes_to_the_next_one_and_then_to_the_play_button()
    {
        StartInMenu(level: 8);
        WinBattle();
        WinBattle();
        var menu = Game.Find<MainLayout>()!;
        Assert.Equal(2, menu.progressionMap.AvailableLevelChests.Count);
        while (Game.Host.KeyboardFocus.Control != NextChest()) Game.PressKey(Key.Tab);
        OpenChest();
        // The type check also makes sure that a second chest is left. Without it, a missing chest
        // and a missing focus would be equal as null.
        Assert.Equal(Assert.IsType<Button>(NextChest()), Game.Host.KeyboardFocus.Control);
        OpenChest();
        Assert.Equal(menu.PlayButton, Game.Host.KeyboardFocus.Control);

        // Evaluated anew on each call, so it moves on to the next chest once one has been opened,
        // and gives null after the last.
        Button? NextChest() => menu.progressionMap.AvailableLevelChests.FirstOrDefault()?.takeButton;

        void OpenChest()
        {
            // The menu is still on top before the first Enter, so the key has to be pressed before
            // the condition is checked. Further presses lead through the rewards until the menu is
            // back.
            do
            {
                Game.PressKey(Key.Enter);
                Game.Wait(1);
            } while (Ui.GetTopLayout() != menu);
        }
    }

    [Fact]
    public void A_popup_that_opens_by_itself_ignores_a_click_meant_for_the_menu()
    {
        StartInMenu(level: 12);
        Ui.LoadLayout<InfoLayout, InfoLayoutData>(new("arena_info_header", "arena_info_description"));
        Game.Wait(0.2);
        var popup = Game.Find<InfoLayout>()!;
        // The first tap comes 0.2 seconds after the popup was loaded and must be ignored, which
        // the check at the start of the second pass shows. The second tap, at least half a second
        // later, closes it.
        for (var i = 0; i < 2; i++)
        {
            Assert.False(popup.IsClosed);
            Game.Tap(popup.Object.FindAllInChildren<Button>().First(button => button.IsCancel));
            Game.Wait(0.5);
        }
        Assert.True(popup.IsClosed);
    }

    [Fact]
    public void A_double_click_on_a_counter_opens_the_shop_once()
    {
        StartInMenu(level: 12);
        // The subscription comes before the taps, so a shop opened by either one is in the list.
        // Two entries would fail the check for a single one.
        var opened = new List<BaseLayout>();
        Ui.Subscribe<BaseLayout>(opened.Add);
        Game.Tap(Ui.TopPanel.CoinCounter);
        Game.Tap(Ui.TopPanel.CoinCounter);
        Game.Wait(2);
        Assert.IsType<ShopLayout>(Assert.Single(opened));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_or_Enter_on_a_locked_mode_says_when_it_unlocks_and_opens_nothing(bool isByKey)
    {
        StartInMenu(level: 5);
        var menu = Game.Find<MainLayout>()!;
        foreach (var button in new[] { menu.ArenaButton, menu.AutoBattlerButton })
        {
            if (isByKey)
            {
                Game.Host.KeyboardFocus.MoveTo(button);
                Game.Wait(0.1);
                Game.PressKey(Key.Enter);
            }
            else Game.Tap(button);
            Assert.Contains("Unlocks at level", Game.Find<TextPopup>()!.textComponent.Text);
            Assert.IsType<MainLayout>(Ui.GetTopLayout());
            if (isByKey) Game.PressKey(Key.Up);
            else Game.Wait(3);
            // The popup must be gone before the next button is tried, or its old text would
            // satisfy the check there.
            Assert.Null(Game.Find<TextPopup>());
        }
    }

    [Fact]
    public void A_name_that_is_being_typed_is_stored_when_the_game_closes()
    {
        StartInMenu(level: 12);
        Game.Press(Ui.TopPanel.AccountLevelCounter.button!);
        var profile = Game.Find<PlayerProfileLayout>()!.view;
        Game.Press(profile.GetButton(ButtonRole.Edit).Button);
        // The text is set but not confirmed. Restart then quits the session and starts a new one
        // on the same user folder, so the name can only come from what was stored on closing.
        profile.GetTextInput(TextInputRole.Unknown).InputField.Value = "Ada_1";
        Restart();
        Assert.Equal("Ada_1", Game.Get<IProfileManager>().Nickname);
    }

    [Fact]
    public void The_side_buttons_pulse_one_after_another()
    {
        StartInMenu(level: 17);
        var buttons = Game.Find<SideColumns>()!.Buttons.Where(button => button.IsActive).ToList();
        var pulsing = new HashSet<MainButton>();
        // Looks at the scales every 0.05 seconds for 8 seconds and collects each button seen above
        // 1.01. In the end every active button must have been seen at least once.
        for (var start = Game.Seconds; Game.Seconds - start < 8; Game.Wait(0.05))
            pulsing.UnionWith(buttons.Where(button => button.scaleTweener.Transform.LocalScale.X > 1.01f));
        Assert.True(buttons.Count > 1);
        Assert.Equal(buttons.Count, pulsing.Count);
    }
}

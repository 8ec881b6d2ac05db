/*
 * Tests the preview screen of the auto battle, the road of camps behind it and the dot on its menu
 * button. xUnit builds a new instance for every test case, so the constructor notes the scene's
 * camera and subscribes to the presenter before a test opens the screen. The presenter's events go
 * into one text log, and comparing the whole log catches missing, repeated and misplaced events
 * alike.
 */
using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;
using Skirmish.Engine.Rendering;
using Skirmish.Framework.Presenters;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattleEntryTests : ScreenTest
{
    private readonly List<string> log = [];
    private readonly Camera? sceneCamera;

    public AutoBattleEntryTests()
    {
        // This must be read before the preview opens, because the preview then replaces
        // Camera.Main with its own camera.
        sceneCamera = Camera.Main;
        // The closed state is read at the moment of the event, so the log also records whether the
        // screen had closed before its listeners were told.
        Presenter.Start.Subscribe(_ => log.Add($"start, closed {Screen.IsClosed}"));
        Presenter.Exit.Subscribe(_ => log.Add($"exit, closed {Screen.IsClosed}"));
        Presenter.Shop.Subscribe(command => log.Add($"shop {((ShowLayoutCommand<ShopLayout, ShopData>)command).Data.ShopId}"));
        Presenter.Opened.Subscribe(_ => log.Add("opened"));
    }

    private AutoBattlerPreviewPresenter Presenter => Game.Get<IPresentersService>().Get<AutoBattlerPreviewPresenter>();
    private AutoBattlerPreviewLayout Screen => Ui.GetCreatedLayout<AutoBattlerPreviewLayout>()!;
    /// <summary>
    /// Inactive objects are included because leaving the preview deactivates its world, which the
    /// tests still inspect afterwards.
    /// </summary>
    private AutoBattlerPreview World => Game.Host.Scenes.Find<AutoBattlerPreview>(includeInactive: true)!;

    [Theory]
    [InlineData(ButtonRole.Open, "start, closed True")]
    [InlineData(ButtonRole.Close, "exit, closed True")]
    [InlineData(ButtonRole.ShopButton, "shop auto_battler_shop")]
    public void Each_way_out_closes_the_screen_and_returns_to_the_scene(ButtonRole role, string expected)
    {
        RoadmapScreens.Open(Game, level: 3);
        Game.Wait(0.5);
        Assert.Same(World.AutoBattlerCamera, Camera.Main);
        Click(Screen.component.GetButton(role).Button);
        Assert.Equal(["opened", expected], log);
        Assert.Same(sceneCamera, Camera.Main);
        Assert.False(World.Object.IsActive);
    }

    [Fact]
    public void A_second_show_closes_the_first_and_a_failed_one_can_be_repeated()
    {
        RoadmapScreens.Open(Game, level: 3);
        Game.Wait(0.5);
        RoadmapScreens.Show(Game);
        // A second show reports the exit while the screen is still open. The Close button differs:
        // its exit arrives after the screen has closed.
        Assert.Equal(["opened", "exit, closed False"], log);
        Presenter.HideAutoBattlerPreview();
        Game.Host.Run(() => Ui.HideAllAndClear(isAllUi: false));

        var camera = World.roadmapView.followPoint;
        // Without its follow point the road can't be shown, so the next Show throws. The checks
        // after it prove that the failure leaves neither the preview's camera nor an open screen
        // behind.
        World.roadmapView.followPoint = null!;
        Assert.ThrowsAny<Exception>(() => RoadmapScreens.Show(Game));
        Assert.Same(sceneCamera, Camera.Main);
        Assert.True(Screen.IsClosed);
        // The point has to be put back, or the repeated Show would fail for the same reason.
        World.roadmapView.followPoint = camera;
        RoadmapScreens.Show(Game);
        Game.Wait(0.5);
        Assert.Equal("opened", log[^1]);
    }

    [Fact]
    public void Closing_all_screens_during_the_animation_of_a_win_returns_to_the_scene()
    {
        RoadmapScreens.Win(Game, level: 3);
        Game.Wait(0.5);
        Game.Host.Run(() => Ui.HideAllAndClear(isAllUi: false));
        Assert.Same(sceneCamera, Camera.Main);
        Game.Wait(5);
        RoadmapScreens.Show(Game);
        Game.Wait(5);
        // The log holds no exit, so closing all screens at once isn't reported as the player
        // leaving. The five seconds before the second Show give a leftover animation time to add
        // an entry that would break this list.
        Assert.Equal(["opened", "opened"], log);
    }

    [Fact]
    public void The_menu_button_shows_whether_the_patrol_or_the_chest_waits()
    {
        var patrol = new StubNotification("auto_battler_idle_income");
        var chest = new StubNotification("auto_battler_level_chest");
        var notifications = new NotificationsService();
        notifications.Register(patrol);
        notifications.Register(chest);
        Game.SetLevel(30);
        var menu = MenuScreens.OpenMenu(Game, level: 30, data: MenuScreens.CreateData(Game) with { NotificationsService = notifications });
        var dot = menu.autoBattlerButton.notificationDot.Object;
        Assert.False(dot.IsActive);
        // The chest goes off while the patrol is still on. A dot that merely followed the latest
        // change would vanish here, so the dot has to combine both notifications.
        chest.Set(true);
        patrol.Set(true);
        chest.Set(false);
        Assert.True(dot.IsActive);
        patrol.Set(false);
        Assert.False(dot.IsActive);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void Every_tenth_level_has_a_grand_squad(int level, bool isBoss)
    {
        RoadmapScreens.Open(Game, level);
        var button = Screen.component.GetInnerComponent(InnerComponentRole.ActionButton);
        Assert.Equal(isBoss, button.Object.FindAllInChildren<Label>().Any(label => label.Text.Contains("GRAND SQUAD")));
        Assert.Contains(button.Object.FindAllInChildren<Label>(), label => label.Text.Contains($"LEVEL {level}"));
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(11, true)]
    public void The_fortress_of_a_grand_squad_hides_the_sign_behind_it_until_it_is_beaten(int level, bool isVisible)
    {
        RoadmapScreens.Open(Game, level);
        // The index falls as the level rises, 2 for level 10 and 1 for level 11, so that both
        // cases look at the same sign from before and after the win over the grand squad.
        Assert.Equal(isVisible, World.roadmapView.roadmapItemViews[12 - level].environment.sign.IsActiveSelf);
    }

    /// <summary>
    /// The two cases sit on either side of the limit of 8 hours, which the help text also names:
    /// 7.9 hours still count as idle, exactly 8 as complete.
    /// </summary>
    [Theory]
    [InlineData(7.9, StateRole.Idle)]
    [InlineData(8, StateRole.Complete)]
    public void The_patrol_button_shows_a_full_income(double hours, StateRole expected)
    {
        RoadmapScreens.Open(Game, level: 3, hours);
        Game.Wait(1);
        Assert.Equal((int)expected, Screen.component.GetInnerComponent(InnerComponentRole.Unknown).StateHistory[^1]);
    }

    [Fact]
    public void The_controls_return_after_the_last_win_was_shown()
    {
        RoadmapScreens.Win(Game, level: 3);
        log.Clear();
        Game.Wait(1);
        Assert.Equal(0, Screen.rootCanvasGroup.Alpha);
        // The button is clicked while the controls have an alpha of 0. The log afterwards holds
        // only "opened", so this click must not start a fight.
        Click(Screen.component.GetButton(ButtonRole.Open).Button);
        Game.Wait(5);
        Assert.Equal(1, Screen.rootCanvasGroup.Alpha);
        Assert.Equal(["opened"], log);
        Assert.Equal(3, Game.Get<IAutoBattlerService>().GetLevelNumber());
    }

    [Theory]
    [InlineData(0.5, false)]
    [InlineData(3, false)]
    [InlineData(0.5, true)]
    public void A_click_or_Enter_ends_the_animation_of_a_win_at_the_next_camp(double seconds, bool usesKeyboard)
    {
        RoadmapScreens.Win(Game, level: 3);
        Game.Wait(seconds);
        // The controls don't react during the animation, so the input that follows can only end it
        // and not press a button.
        Assert.False(Screen.rootCanvasGroup.IsInteractable);
        if (usesKeyboard) Game.Host.Keys.Press(Key.Enter);
        else ClickAt(new Vector2(20, 900));
        Game.Wait(0.1);
        Assert.Equal("opened", log[^1]);
        Assert.Equal("LEVEL 4", World.roadmapView.roadmapItemViews[0].environment.levelTexts[0].Text);
        // A working start button proves that the skipped animation gave the controls back.
        Click(Screen.component.GetButton(ButtonRole.Open).Button);
        Assert.Equal("start, closed True", log[^1]);
    }

    [Fact]
    public void Help_tells_how_long_the_patrol_collects()
    {
        RoadmapScreens.Open(Game, level: 3);
        Game.Wait(0.5);
        Click(Screen.component.GetButton(ButtonRole.Info).Button);
        Game.Wait(0.5);
        var popup = Ui.GetCreatedLayout<InfoLayout>()!;
        Assert.Contains(popup.Object.FindAllInChildren<Label>(), label => label.Text.Contains("for 8 hours"));
    }

    private sealed class StubNotification(string id) : INotification
    {
        /// <summary>
        /// A Subject doesn't replay, so a late subscriber learns the current state only from Value.
        /// </summary>
        private readonly Subject<bool> changes = new();

        public string Id => id;
        public bool Value { get; private set; }
        public IObservable<bool> ChangeObservable => changes;

        public void Set(bool value)
        {
            // Value is set before the event goes out, so that a listener that reads the property
            // instead of the argument sees the new state.
            Value = value;
            changes.OnNext(value);
        }
    }
}

/*
 * Tests the screen stack: which layout is on top, what closes when another opens, and how quick,
 * cancelled or failing requests queue up. Game.Open waits for a screen, while Request only starts
 * loading, so a test can step single frames and interfere before Result waits for the outcome.
 * AssertWorks is the common final check that a screen is on top and takes clicks. The last test
 * builds a LayoutsManager of its own to check how configuration selects templates.
 */
using Skirmish.Data.Events;
using Skirmish.Framework.Container;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Loading;

namespace Skirmish.Game.Tests.Ui;

public sealed class ScreenStackTests : ScreenTest
{
    /// <summary>
    /// Handed to a screen as its data, so that opening it fails with a known message.
    /// </summary>
    private static readonly Action fail = () => throw new InvalidOperationException("Broken screen");

    [Fact]
    public void Closing_an_overlay_destroys_it_and_initializes_the_screen_below_with_its_own_data()
    {
        var closed = new List<BaseLayout>();
        Ui.Subscribe<LayoutClosedEventData>(data => closed.Add(data.Layout));
        var home = Game.Open<Home, string>("home");
        var popup = Game.Open<Popup, int>(1);
        // Screens are drawn 100 apart, which leaves the popup in front of the home screen.
        Assert.Equal((0, 100), (home.GetComponent<DrawOrder>()!.Order, popup.GetComponent<DrawOrder>()!.Order));
        Assert.False(Ui.TopPanel.CoinCounter.IsActive);

        popup.Hide().Forget();
        Game.Wait(0.5);

        Assert.Equal([popup], closed);
        // Home receives its data on opening and again when the popup above it closes, hence the
        // same string twice.
        Assert.Equal(["home", "home"], home.Received);
        Assert.False(popup.IsAlive());
        Assert.True(Ui.TopPanel.CoinCounter.IsActive);
        AssertWorks(home);
    }

    [Fact]
    public void Closing_a_lower_overlay_leaves_the_upper_one_on_top_without_showing_it_again()
    {
        var home = Game.Open<Home>();
        var (lower, upper) = (Game.Open<Popup, int>(1), Game.Open<Popup, int>(2));
        Game.Host.Run(lower.Hide);
        // The upper popup was not covered, so closing the one below must not initialize it a
        // second time.
        Assert.Single(upper.Received);
        AssertWorks(upper);
        Game.Host.Run(upper.Hide);
        // A click that follows at once would be the second one of a double click.
        Game.Wait(0.5);
        AssertWorks(home);
    }

    [Fact]
    public void An_individual_overlay_leaves_the_stack_when_it_closes_and_is_reused()
    {
        var home = Game.Open<Home>();
        var popup = Game.Open<IndividualPopup>();
        Game.Host.Run(popup.Hide);
        Assert.False(Ui.HasAnyOverlays());
        AssertWorks(home);
        // Unlike Popup, which is destroyed on closing, this type returns as the same instance.
        Assert.Same(popup, Game.Open<IndividualPopup>());
        AssertWorks(popup);
    }

    [Fact]
    public void A_full_screen_closes_the_overlays_from_the_top_and_replaces_the_screen_below()
    {
        BaseLayout[] open = [Game.Open<Home>(), Game.Open<Popup, int>(1), Game.Open<Popup, int>(2)];
        var closed = new List<BaseLayout>();
        foreach (var layout in open) layout.Closed().Subscribe(data => closed.Add(data.Layout));
        var battle = Game.Open<Battle>();

        // Overlays close from the top down and the full screen last: popup 2, popup 1, home.
        Assert.Equal(open.Reverse(), closed);
        Assert.Null(Ui.GetCreatedLayout<Home>());
        AssertWorks(battle);
        AssertWorks(Game.Open<Home>());
        Assert.False(battle.IsAlive());
    }

    [Fact]
    public void Two_requests_in_one_frame_open_one_after_the_other_and_a_repeated_request_opens_once()
    {
        // The first two share type and data and become one popup; different data makes the third a
        // request of its own.
        var (first, repeated, second) = (Request<Popup>(1), Request<Popup>(1), Request<Popup>(2));
        Game.Host.Step(3);
        Assert.Same(Result(first), Result(repeated));
        Assert.False(second.IsCompleted);
        Game.Wait(1);
        AssertWorks(Result(second));
        Assert.Equal(2, Ui.Canvas.Object.FindAllInChildren<Popup>().Count);
    }

    [Fact]
    public void The_last_of_three_quick_requests_is_on_top()
    {
        Game.Open<Home>();
        // The last request equals the first, but another one lies between them, so it must not be
        // merged into the first and end up below.
        var (_, _, last) = (Request<Popup>(1), Request<Popup>(2), Request<Popup>(1));
        Game.Wait(2);
        AssertWorks(Result(last));
        Assert.Equal([1], Result(last).Received);
    }

    [Fact]
    public void A_popup_opens_in_front_of_an_older_one_whose_lower_neighbour_has_closed()
    {
        Game.Open<Home>();
        var (lower, upper) = (Game.Open<Popup, int>(1), Game.Open<Popup, int>(2));
        Game.Host.Run(lower.Hide);
        var newest = Game.Open<Popup, int>(3);
        // Home had 0, the popups 100 and 200. Counting the two screens left would give the newest
        // 200 as well, level with the upper popup; it has to be 300.
        Assert.Equal((200, 300), (upper.GetComponent<DrawOrder>()!.Order, newest.GetComponent<DrawOrder>()!.Order));
    }

    [Fact]
    public void A_popup_opens_in_front_of_an_older_one_that_is_the_only_screen_left()
    {
        var popups = Enumerable.Range(1, 3).Select(Game.Open<Popup, int>).ToArray();
        foreach (var popup in popups[..2]) Game.Host.Run(popup.Hide);
        var newest = Game.Open<Popup, int>(4);
        // Only the relation matters here, since no full screen lies below to fix the numbers.
        Assert.True(newest.GetComponent<DrawOrder>()!.Order > popups[2].GetComponent<DrawOrder>()!.Order);
    }

    [Fact]
    public void A_double_click_that_opens_a_screen_does_not_press_its_button()
    {
        var home = Game.Open<Home>();
        home.button.OnClick.Subscribe(_ => Ui.LoadLayout<Popup, int>(1));
        Game.Wait(0.5);
        // The point is kept because the second click must land on the same spot, where the popup's
        // button appears.
        var point = home.button.Transform.ToScreen(home.button.Transform.Rect.Center);
        ClickAt(point);
        // Five frames are enough for the popup to reach the top, yet short enough for a double
        // click.
        Game.Host.Step(5);
        ClickAt(point);
        var popup = Assert.IsType<Popup>(Ui.GetTopLayout());
        Assert.Equal((1, 0), (home.Clicks, popup.Clicks));

        Game.Wait(0.5);
        // The same point now presses the popup's button, which proves that the earlier click was
        // ignored and did not miss.
        ClickAt(point);
        Assert.Equal(1, popup.Clicks);
    }

    [Fact]
    public void Clearing_the_stack_reports_closed_screens_and_keeps_one_that_is_about_to_open()
    {
        var closed = new List<BaseLayout>();
        Ui.Subscribe<LayoutClosedEventData>(data => closed.Add(data.Layout));
        var home = Game.Open<Home>();
        var popup = Game.Open<Popup, int>(1);

        // The request waits until the popup has closed.
        var reopened = Request<Home>(2);
        Game.Host.Step(2);
        Ui.HideAllAndClear(isAllUi: false).Forget();
        Game.Wait(1);
        // Home is requested again, so it stays and is not reported as closed.
        Assert.Equal([popup], closed);
        Assert.Same(home, Result(reopened));
        AssertWorks(home);
    }

    [Fact]
    public void A_cancelled_request_returns_null_and_does_not_let_the_next_one_overtake()
    {
        using var cancellation = new CancellationTokenSource();
        // The first request is still opening when the second is cancelled, so the third must go on
        // waiting for the first.
        var (_, cancelled, next) = (Request<Popup>(1), Request<Popup>(2, cancellation.Token), Request<Popup>(3));
        Game.Host.Step(2);
        cancellation.Cancel();
        Game.Host.Step(2);
        Assert.Null(Result(cancelled));
        Assert.False(next.IsCompleted);
    }

    [Fact]
    public void Closing_during_the_opening_animation_releases_the_stack_and_blocks_clicks_until_it_is_gone()
    {
        var home = Game.Open<Home>();
        var popup = Result(Request<Popup>(1));
        Game.Host.Step(3);
        popup.Hide().Forget();
        // A repeated Hide must do no harm while the first is still running.
        popup.Hide().Forget();
        Click(popup.button);
        // The click must reach neither the closing popup nor the home screen behind it.
        Assert.Equal((0, 0), (popup.Clicks, home.Clicks));
        Game.Wait(0.5);
        AssertWorks(home);
        AssertWorks(Game.Open<Popup, int>(1));
    }

    /// <summary>
    /// The rows cover an overlay and a full screen that throw, a path without a template, and, with
    /// a null path, a type without one.
    /// </summary>
    [Theory]
    [InlineData("Tests/Popup", "Broken screen")]
    [InlineData("Tests/Battle", "Broken screen")]
    [InlineData("Tests/Nothing", "Can't find any reference with path: Tests/Nothing")]
    [InlineData(null, "WithoutTemplate")]
    public void A_screen_that_cannot_open_is_logged_and_the_previous_one_works(string? path, string error)
    {
        var home = Game.Open<Home>();
        if (path == null) Ui.LoadLayout<WithoutTemplate, Action>(fail);
        else Ui.LoadLayoutAsync(path, fail).Forget();
        Game.Wait(0.5);
        ExpectError(error);
        // Inactive objects are searched too, so a half-built screen may not remain hidden in the
        // scene.
        Assert.Equal([home], Ui.Canvas.Object.FindAllInChildren<BaseLayout>(includeInactive: true));
        AssertWorks(home);
        AssertWorks(Game.Open<Popup>());
    }

    [Fact]
    public void The_end_of_a_battle_clears_the_stack_and_abandons_waiting_requests()
    {
        Game.Open<Battle>();
        var (_, waiting) = (Request<Popup>(1), Request<Popup>(2));
        Game.Host.Step(2);
        Game.Host.Broker.Publish(new HideUiEventData());
        Game.Wait(0.5);
        // An abandoned request completes with null; if it stayed pending, its caller would wait
        // forever.
        Assert.Null(Result(waiting));
        Assert.Empty(Ui.Canvas.Object.FindAllInChildren<BaseLayout>(includeInactive: true));
        AssertWorks(Game.Open<Home>());
    }

    [Fact]
    public void A_screen_opened_while_the_stack_is_being_cleared_survives()
    {
        Game.Open<IndividualPopup>();
        Game.Open<Popup, int>(1);
        // Not awaited, so the next screen opens while the clearing is still under way. The second
        // round repeats this with a type whose closed instance is reused.
        Ui.HideAllAndClear(isAllUi: true).Forget();
        AssertWorks(Game.Open<Popup, int>(2));
        Ui.HideAllAndClear(isAllUi: true).Forget();
        AssertWorks(Game.Open<IndividualPopup>());
    }

    [Fact]
    public void The_settings_close_when_another_screen_is_shown_or_on_request()
    {
        var home = Game.Open<Home>();
        var settings = Game.Open<Settings>();
        var popup = Game.Open<Popup>();
        // Opening the popup was enough to close the settings; nothing hid them explicitly.
        Assert.False(settings.IsAlive());
        Game.Host.Run(popup.Hide);
        Game.Open<Settings>();
        Game.Host.Broker.Publish(new UiClearEvent());
        Assert.Same(home, Ui.GetTopLayout());
    }

    [Fact]
    public void The_settings_stay_in_front_of_a_popup_when_another_screen_cannot_open()
    {
        Game.Open<Popup, int>(1);
        Game.Open<Popup, int>(2);
        var settings = Game.Open<Settings>();
        // The request fails before a new screen appears, so the settings must not close for it as
        // they do for one that opens.
        Ui.LoadLayout<Popup, Action>(fail);
        Game.Wait(0.5);
        ExpectError("Broken screen");
        AssertWorks(settings);
    }

    [Fact]
    public void A_screen_that_was_only_added_to_the_stack_appears_when_its_overlay_closes()
    {
        var home = Game.Host.Run(() => Ui.AddLayoutToStack<Home, string>("home"));
        var popup = Game.Open<Popup>();
        var idle = Ui.WaitOnlyMainLayoutComplete(shouldWaitMainLayout: true);
        Game.Host.Step(5);
        // Home waits inactive under the popup, and the wait for a lone main screen must not end
        // before the popup is gone.
        Assert.False(home.IsActive || idle.IsCompleted);
        Game.Host.Run(popup.Hide);
        Assert.True(idle.IsCompleted);
        AssertWorks(home);
    }

    [Fact]
    public void A_full_screen_replaces_one_that_was_only_added_to_the_stack_and_the_one_shown_below_it()
    {
        var shown = Game.Open<Battle>();
        Game.Host.Run(() => Ui.AddLayoutToStack<Home, int>(1));
        AssertWorks(Game.Open<Battle, int>(2));
        // Home was on the stack but not visible, so the shown battle has to be removed along with
        // it.
        Assert.False(shown.IsAlive());
    }

    [Fact]
    public void The_top_screen_is_in_front_after_any_quick_sequence_of_requests_and_closes()
    {
        // A battle that ends in the background would close the screens.
        GameTime.Scale = 0;
        // The fixed seed repeats the same steps in each run, so a failure can be reproduced. The
        // stack is not reset between sequences, and each one starts from what the last one left.
        var random = new RandomSource(1);
        Game.Open<Home>();
        for (var sequence = 0; sequence < 100; sequence++)
        {
            var steps = new List<string>();
            for (var i = 0; i < 8; i++)
            {
                var step = random.Range(0, 8);
                steps.Add($"{step}");
                Act(step, i);
                // A pause of 0 puts two steps into the same frame; the longer ones fall into or
                // after an animation.
                Game.Host.Step(random.Pick([0, 5, 15, 40]));
            }
            Game.Wait(2);
            // Closing the overlays also shows a screen that was only added to the stack.
            if (!Ui.GetTopLayout()!.IsActive) Game.Open<Battle, int>(sequence);
            var top = Assert.IsAssignableFrom<TestLayout>(Ui.GetTopLayout());
            Assert.True(top.button.IsUncovered, $"{top} is covered after {string.Join(" ", steps)}");
            // However the steps mix, exactly one active full screen may remain.
            Assert.Single(Ui.Canvas.Object.FindAllInChildren<TestLayout>(), layout => !layout.IsOverlay);
        }

        void Act(int step, int data)
        {
            switch (step)
            {
                case 0: Request<Home>(data).Forget(); break;
                case 1: Request<Battle>(data).Forget(); break;
                case 2: Request<Popup>(data).Forget(); break;
                case 3: Request<IndividualPopup>(data).Forget(); break;
                case 4: Request<Settings>(data).Forget(); break;
                case 5: Ui.AddLayoutToStack<Home, int>(data).Forget(); break;
                default:
                    // Steps 6 and 7 both end here and close a random open overlay. Full screens
                    // are left alone, and without an overlay the step does nothing.
                    TestLayout[] open = [.. Ui.Canvas.Object.FindAllInChildren<TestLayout>()
                        .Where(layout => layout is { IsOverlay: true, IsClosed: false })];
                    if (open.Length > 0) random.Pick(open).Hide().Forget();
                    break;
            }
        }
    }

    [Fact]
    public void Adding_the_current_screen_to_the_stack_closes_its_overlays()
    {
        var home = Game.Open<Home>();
        BaseLayout[] overlays = [Game.Open<Popup, int>(1), Game.Open<IndividualPopup>()];
        // Home is already the current screen, so the request opens nothing new, but it still
        // closes what lies above.
        Game.Host.Run(() => Ui.AddLayoutToStack<Home, int>(2));
        Game.Wait(0.5);
        Assert.All(overlays, overlay => Assert.True(overlay.IsClosed));
        AssertWorks(home);
        AssertWorks(Game.Open<Battle>());
    }

    /// <summary>
    /// ID stands for the full type name of Popup. Version 1 selects "Popup2"; an unknown version, a
    /// double entry and unreadable JSON are logged and fall back to "Popup".
    /// </summary>
    [Theory]
    [InlineData("""[{ "id": "ID", "version": 1 }]""", "Popup2", null)]
    [InlineData("""[{ "id": "ID", "version": 2 }]""", "Popup", "has no version 2")]
    [InlineData("""[{ "id": "ID", "version": 1 }, { "id": "ID", "version": 1 }]""", "Popup", "twice")]
    [InlineData("{ broken", "Popup", "cannot be read")]
    public void The_configuration_selects_the_template_version(string json, string template, string? error)
    {
        var config = new FixedConfig(json.Replace("ID", typeof(Popup).FullName));
        // A manager of its own reads the test's configuration, which the game's manager does not
        // know.
        var layouts = new LayoutsManager(Game.Get<UiSceneParameters>(), config, Game.Get<ILayoutFactory>());
        layouts.Initialize();
        var popup = Game.Host.Run(() => layouts.GetLayout<Popup>(default));
        Assert.Equal(template, popup.Object.Name);
        if (error != null) ExpectError(error);

        // A release that is not full keeps the instance, so the next request for the type gets it
        // back.
        layouts.Release(popup, isFullRelease: false);
        Assert.Same(popup, Game.Host.Run(() => layouts.GetLayout<Popup>(default)));
    }

    /// <summary>
    /// Only starts the request. Nothing opens until the test steps or waits, and the task may yield
    /// null if it is cancelled or abandoned.
    /// </summary>
    private Task<T?> Request<T>(int data, CancellationToken token = default) where T : BaseLayout =>
        Ui.LoadLayoutAsync<T, int>(data, token);

    /// <summary>
    /// Runs the game until the request completes. The null-forgiving mark hides a null result,
    /// which some tests expect.
    /// </summary>
    private T Result<T>(Task<T?> request) where T : BaseLayout => Game.Host.Run(() => request)!;

    /// <summary>
    /// The click must count exactly once, so a covered or blocked button fails as well as one that
    /// is pressed twice. It also changes Clicks, which matters to a test that compares totals
    /// later.
    /// </summary>
    private void AssertWorks(TestLayout layout)
    {
        Assert.Same(layout, Ui.GetTopLayout());
        var clicks = layout.Clicks;
        Click(layout.button);
        Assert.Equal(clicks + 1, layout.Clicks);
    }

    private sealed class FixedConfig(string json) : IConfigDataService
    {
        /// <summary>
        /// Ignores the key and parses the same text for any request; the broken row makes the
        /// deserializer throw.
        /// </summary>
        public T? Get<T>(string key) => Newtonsoft.Json.JsonConvert.DeserializeObject<T>(json);
    }
}

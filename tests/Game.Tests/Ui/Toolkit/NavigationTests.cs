/*
 * Runs Navigation on a canvas with small screens and checks its history, state events and screen
 * lifetimes. The constructor declares the screens, with P as parent of C1 and C2 and Tabs as
 * parent of T1 and T2, registers the controller of the lazily loaded Question and completes
 * Initialize before a test begins. ScreenStateChanged fills events, and Expect compares the events
 * of one action and the history after it. Steps of Host let delayed work, such as opening a
 * default tab or releasing a screen, take place.
 */
using Skirmish.Engine.Input;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui.Toolkit;

public sealed class NavigationTests : ToolkitTest
{
    private readonly Navigation navigation;
    private readonly QuestionController controller = new();
    private readonly List<string> events = [];

    public NavigationTests()
    {
        navigation = new Navigation(new NavigationConfig(
            ScreenConfig.Of<P>("Nav/P", false, "C1", "C2"), ScreenConfig.Of<C1>("Nav/C1"), ScreenConfig.Of<C2>("Nav/C2"),
            ScreenConfig.Of<X>("Nav/X"), ScreenConfig.Of<Slow>("Nav/Slow"),
            ScreenConfig.Of<Tabs>("Nav/Tabs", false, "T1", "T2"), ScreenConfig.Of<T1>("Nav/T1"), ScreenConfig.Of<T2>("Nav/T2"),
            ScreenConfig.Of<Question>("Nav/Question", lazyLoad: true)), Canvas, new NavigationScreenFactory());
        navigation.RegisterScreenController(controller);
        navigation.ScreenStateChanged += data => events.Add($"{data.ScreenId} {data.ScreenState}");
        Host.Run(navigation.Initialize);
    }

    private interface IQuestion : IScreen
    {
        Task<bool> Result { get; }
    }

    [Fact]
    public void Nested_screens_change_state_in_order()
    {
        // P comes up with its child and is ahead of it in Show and Focus, yet the history lists
        // just C1.
        Expect(() => navigation.Push<C1>(), "C1", "P Show, C1 Show, P Focus, C1 Focus");
        Expect(() => navigation.Push<X>(), "C1, X", "C1 Blur, P Blur, X Show, X Focus");
        Expect(navigation.Pop, "C1", "X Blur, X Hide, P Focus, C1 Focus");
        Expect(() => navigation.Replace<C2>(), "C2", "C1 Blur, C1 Hide, C2 Show, C2 Focus");
        Expect(navigation.PopAll, "", "C2 Blur, P Blur, C2 Hide, P Hide");
        Expect(navigation.Pop, "", "");
        Assert.Same(navigation.GetScreen<P>().Container, navigation.GetScreen<C2>().Transform.Parent);
    }

    [Fact]
    public void Replace_to_closes_the_screens_above_or_all_screens()
    {
        navigation.Push<X>();
        navigation.Push<C1>();
        navigation.Push<C2>();
        // C1 lost the focus when C2 was pushed, so it gets Hide without another Blur; P is hidden
        // along with C2.
        Expect(() => navigation.ReplaceTo<X>(), "X", "C2 Blur, P Blur, C2 Hide, P Hide, C1 Hide, X Focus");
        // C1 is no longer in the history, so this closes all of it and opens C1 afresh.
        Expect(() => navigation.ReplaceTo<C1>(), "C1", "X Blur, X Hide, P Show, C1 Show, P Focus, C1 Focus");
    }

    [Fact]
    public void Pushing_an_open_screen_again_leaves_the_top_focused_and_passes_no_data()
    {
        var screen = navigation.Push<X, int>(1);
        Expect(() => navigation.Push<X, int>(2), "X", "");
        navigation.Push<C1>();
        Expect(() => navigation.Push<X, int>(3), "X, C1", "");
        // The repeated pushes do not throw: the data stays 1, C1 keeps the focus, and the refusal
        // is read from the error log below.
        Assert.Equal((1, ScreenState.Focus), (screen.Data, navigation.CurrentScreen!.State));
        ExpectErrors("InvalidOperationException: Something went wrong. Screen X is already in the stack");
    }

    [Fact]
    public void A_nested_screen_that_becomes_the_top_again_is_visible()
    {
        var first = navigation.Push<C1>();
        navigation.Push<X>();
        navigation.Push<C2>();
        navigation.Pop();
        // C1 gets no Show event here, only Focus, so IsActive below is what proves that it is
        // visible.
        Expect(navigation.Pop, "C1", "X Blur, X Hide, P Show, P Focus, C1 Focus");
        Assert.True(first.IsActive);
    }

    [Fact]
    public void Popping_a_child_that_was_pushed_over_its_parent_leaves_the_parent_focused()
    {
        navigation.Push<P>();
        navigation.Push<C1>();
        // P is itself in the history, so it is blurred but not hidden, and gets the focus back.
        Expect(navigation.Pop, "P", "C1 Blur, P Blur, C1 Hide, P Focus");
    }

    [Fact]
    public void Closing_all_screens_hides_a_parent_that_was_opened_over_its_own_child()
    {
        navigation.Push<C1>();
        navigation.Push<X>();
        navigation.Replace<C1>();
        // P has served as the parent of C1 and is now opened itself; closing must still give
        // exactly one Blur and one Hide.
        navigation.Replace<P>();
        Expect(navigation.PopAll, "", "P Blur, P Hide");
    }

    [Fact]
    public void Interrupted_animations_never_leave_a_screen_stuck()
    {
        navigation.Push<X>();
        var animation = navigation.Push<Slow>().GetComponent<ManualAnimation>()!;
        // The show callback has not run yet, and Escape is ignored meanwhile.
        Expect(PressEscape, "X, Slow", "");
        // Pop ends the show at once, hence Focus before Blur. Hide and the focus of X wait for the
        // hide callback.
        Expect(navigation.Pop, "X", "Slow Focus, Slow Blur");

        // The next push replaces Finish, so the hide callback is kept here to be called late, when
        // it must have no effect.
        var lateHide = animation.Finish;
        // Pushing Slow during its hide first completes that hide, which focuses X, and then opens
        // Slow again.
        Expect(() => navigation.Push<Slow>(), "X, Slow", "Slow Hide, X Focus, X Blur, Slow Show");
        Expect(lateHide, "X, Slow", "");
        Expect(animation.Finish, "X, Slow", "Slow Focus");
    }

    [Theory]
    [InlineData("yes", true)]
    [InlineData("no", false)]
    [InlineData("close", false)]
    [InlineData("escape", false)]
    public void Confirmation_answers_and_closes_only_itself(string input, bool expected)
    {
        navigation.Push<X>();
        // Host.Run waits for the screen to open; the Result taken from it is a second task, which
        // ends with the answer.
        var result = Host.Run(() => navigation.PushSafe<IQuestion>()).Result;
        var view = controller.Screen;
        navigation.Push<C1>();
        // C1 covers the question, so this click must not answer it.
        view.yesButton.Click();
        navigation.Pop();
        Assert.False(result.IsCompleted);

        if (input == "escape") PressEscape();
        else (input switch { "yes" => view.yesButton, "no" => view.noButton, _ => view.closeButton }).Click();
        Assert.Equal(expected, Host.Run(() => result));
        Assert.Equal(("X", ScreenState.Focus), (History, navigation.CurrentScreen!.State));
        Assert.True(controller.Result.IsCompleted);
    }

    [Fact]
    public void Lazy_screen_has_one_instance_and_is_released_only_while_closed()
    {
        // Push needs a screen that is already loaded; PushSafe can be awaited while it loads one.
        Assert.Contains("is NOT warmed up!",
            Assert.Throws<InvalidOperationException>(() => navigation.Push<IQuestion>()).Message);
        Host.Run(() => Task.WhenAll(navigation.PushSafe<IQuestion>(true), navigation.PushSafe<IQuestion>(true)));
        var first = controller.Screen;
        Assert.All([navigation.GetScreen("Question"), navigation.GetScreen(typeof(Question))],
            screen => Assert.Same(controller, screen));
        // The view type is refused here although GetScreen above accepts it; the question is
        // opened through IQuestion.
        Assert.StartsWith("ATTENTION!!!", Assert.Throws<InvalidOperationException>(() => navigation.Replace<Question>()).Message);

        navigation.Pop();
        // Reopened before any step, so a release due after the pop must not destroy the view.
        navigation.Push<IQuestion>();
        Host.Step(3);
        Assert.True(first.IsAlive());

        Host.Run(() => navigation.PushSafe<IQuestion>(releaseOnHide: true));
        navigation.Pop();
        // Here the screen stays closed during the steps, so the view is destroyed and has to be
        // loaded again.
        Host.Step(3);
        Assert.Equal((false, false), (first.IsAlive(), navigation.IsScreenWarmedUp<IQuestion>()));
        Assert.Empty(navigation.ScreensInstances);
        Expect(() => Host.Run(() => navigation.PushSafe<IQuestion>()), "Question", "Question Show, Question Focus");
    }

    [Fact]
    public void Tab_screen_opens_its_default_tab_and_keeps_it_visible_under_a_popup()
    {
        navigation.Push<Tabs>();
        // Push shows Tabs alone; the default tab set in the template opens during the steps and
        // takes its place in the history.
        Expect(() => Host.Step(2), "T2", "T2 Show, T2 Focus");
        Expect(() => navigation.Replace<T1>(), "T1", "T2 Blur, T2 Hide, T1 Show, T1 Focus");
        navigation.Push<X>();
        // The steps give Tabs a chance to open its default tab again; no event means that T1
        // stays.
        Expect(() => Host.Step(2), "T1, X", "");
        Expect(PressEscape, "T1", "X Blur, X Hide, Tabs Focus, T1 Focus");
        Expect(PressEscape, "", "T1 Blur, Tabs Blur, T1 Hide, Tabs Hide");
    }

    [Fact]
    public void Scroller_and_open_tab_follow_each_other()
    {
        var tabs = navigation.Push<Tabs>();
        Host.Step(2);
        Assert.Equal(1, tabs.Page);
        Expect(() => tabs.ScrollByHand(0), "T1", "T2 Blur, T2 Hide, T1 Show, T1 Focus");
        navigation.Replace<T2>();
        Host.Step(2);
        navigation.Push<X>();
        Host.Step(2);
        Assert.Equal(1, tabs.Page);
    }

    [Fact]
    public void Dispose_releases_open_screens_and_stops_listening_to_escape()
    {
        var screen = navigation.Push<C1>();
        var released = new List<string>();
        navigation.ScreenReleased += config => released.Add(config.Id);
        navigation.Dispose();
        // The history still holds C1, since a disposed Navigation no longer reacts to Escape.
        Expect(PressEscape, "C1", "");
        Assert.Equal((false, false), (screen.IsAlive(), Canvas.IsAlive()));
        // The releases come in the order of the configuration; Question is absent because it was
        // never loaded.
        Assert.Equal(["P", "C1", "C2", "X", "Slow", "Tabs", "T1", "T2"], released);
    }

    [Fact]
    public void History_try_replace_pushes_when_empty_and_refuses_duplicates()
    {
        var history = new ScreenHistory<string>();
        history.Pushed += item => events.Add($"+{item}");
        history.Replaced += (previous, item) => events.Add($"{previous}>{item}");
        history.Changed += () => events.Add("changed");
        Assert.True(history.TryReplace("a", out _));
        Assert.False(history.TryReplace("a", out _));
        Assert.True(history.TryReplace("b", out var replaced));
        Assert.Equal(("a", "b"), (replaced, Assert.Single(history)));
        Assert.Equal(["+a", "changed", ">a", "changed", "a>b", "changed"], events);
    }

    /// <summary>
    /// The history enumerates from the top, so it is reversed to read from bottom to top.
    /// </summary>
    private string History => string.Join(", ", navigation.History.Reverse().Select(screen => screen.Id));

    private void Expect(Action act, string history, string raised)
    {
        // Drops the events of earlier, unchecked actions, so the comparison covers just what act
        // causes.
        events.Clear();
        act();
        Assert.Equal(raised, string.Join(", ", events));
        Assert.Equal(history, History);
    }

    private void PressEscape()
    {
        Host.Keys.Press(Key.Escape);
        Host.Keys.Release(Key.Escape);
        Host.Step();
    }

    private sealed class P : ScreenAbstract;
    private sealed class C1 : ScreenAbstract;
    private sealed class C2 : ScreenAbstract;
    private sealed class Slow : ScreenAbstract;
    private sealed class T1 : ScreenAbstract;
    private sealed class T2 : ScreenAbstract;
    private sealed class Question : ConfirmationScreenAbstract;
    private sealed class QuestionController : ConfirmationScreenControllerAbstract<Question>, IQuestion;

    private sealed class Tabs : TabsScrollScreen
    {
        public int Page { get; private set; }

        /// <summary>
        /// Stores the page and then reports it, as a manual scroll would; ScrollTo goes the other
        /// way, from tab to page.
        /// </summary>
        public void ScrollByHand(int page) => PageChangedEventHandler(Page = page);

        protected override void ScrollTo(int index) => Page = index;
    }

    private sealed class X : ScreenAbstract, IScreenData<int>
    {
        public int Data { get; private set; }

        public void SetData(int data) => Data = data;
    }

    /// <summary>
    /// Keeps the callback instead of animating, so a show or hide lasts until the test calls
    /// Finish. Finish is null before the first one, and each new animation overwrites it. The empty
    /// interrupt leaves completion to Navigation.
    /// </summary>
    private sealed class ManualAnimation : Component, IScreenAnimation
    {
        public Action Finish { get; private set; } = null!;

        public void AnimationShow(Action callback) => Finish = callback;
        public void AnimationHide(Action callback) => Finish = callback;
        public void AnimationInterrupt() { }
    }

    private static class Templates
    {
        [Template("Nav/P")] private static void Parent(P screen) => screen.Container = screen.Transform;
        [Template("Nav/C1")] private static void FirstChild(C1 _) { }
        [Template("Nav/C2")] private static void SecondChild(C2 _) { }
        [Template("Nav/X")] private static void Single(X _) { }
        [Template("Nav/Slow")] private static void Animated(Slow screen) => screen.With(new ManualAnimation());
        [Template("Nav/Tabs")] private static void TabHost(Tabs screen) => screen.defaultScreen = "T2";
        [Template("Nav/T1")] private static void FirstTab(T1 _) { }
        [Template("Nav/T2")] private static void SecondTab(T2 _) { }
        [Template("Nav/Question")] private static void Ask(Question screen) => screen.AsConfirmation("A", "Coin", "B", "C", "D");
    }
}

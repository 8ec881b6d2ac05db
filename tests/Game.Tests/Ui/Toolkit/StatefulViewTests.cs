/*
 * Checks views that find their parts by role and change them by state. A typical test builds a
 * view with the kit, shows it, calls SetState and reads the controls; the clip, animator and video
 * tests also step the host, where 60 steps make one second. Further tests cover loading old node
 * data, a container that reuses its items, built from the method in Templates, and a layout
 * element that keeps an aspect ratio.
 */
using Newtonsoft.Json;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Stateful.States;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;
using Target = Skirmish.Ui.Toolkit.Stateful.States.StateDescriptionTargetType;

namespace Skirmish.Game.Tests.Ui.Toolkit;

public sealed class StatefulViewTests : ToolkitTest
{
    [Fact]
    public void Roles_belong_to_the_nearest_view_and_a_miss_is_logged_with_its_path()
    {
        // The inner label sits inside buy, which is a view of its own through InnerComponentRole,
        // so text calls on the outer view do not reach it.
        var (first, second, inner) = (Text().As(TextRole.Name), Text().As(TextRole.Name), Text("inner").As(TextRole.Name));
        var buy = CompactButton(Green, inner).As(ButtonRole.Buy).As(InnerComponentRole.BuyButton).As(ObjectRole.Vip);
        var view = Show(View(Stretch(), buy, first, second.Inactive()).Named("Popup"));

        view.SetText(TextRole.Name, 42);
        // A null leaves the text as it is: "42" remains in both labels, the inactive one included.
        view.SetText(TextRole.Name, null);
        Assert.Equal(("42", "42", "inner"), (first.Text, second.Text, inner.Text));
        Assert.Same(first, view.GetText(TextRole.Name).Text);
        Assert.Same(buy.Object, view.GetObject(ObjectRole.Vip).Object);
        Assert.Same(buy, view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.Buy).Button);

        Assert.Null(view.GetButton(ButtonRole.Buy));
        // Unknown also gives null, yet no error for it is among the expected ones.
        Assert.Null(view.GetDropdown(DropdownRole.Unknown));
        view.SetState(StateRole.Locked);
        ExpectErrors("View Popup does not contain button with role Buy, scene path: /Canvas/Popup",
            "View Popup does not contain state with role Locked, scene path: /Canvas/Popup");
        Assert.Throws<NotSupportedException>(() => view.HasItem<ContainerView>(0));
    }

    [Fact]
    public void Parts_follow_their_own_group_of_states_and_return_to_their_defaults()
    {
        var padlock = EmptyImage().VisibleIn(StateRole.Locked);
        var label = Text().ColorIn((StateRole.Locked, Muted)).Colored(Yellow);
        var card = RewardCard(Indigo, EmptyImage(), "1").StateIn((StateRole.Locked, RewardState.Locked)).ColoredByRarity();
        var view = View(Stretch(), padlock, label, card).WithStates(StateRole.Active, StateRole.Locked).WithStates(RarityStates);
        // Set before Show, so the parts must pick up the state when they appear.
        view.SetState(StateRole.Locked);
        Show(view);

        // EpicRare belongs to the rarity group, so the other group stays on Locked. Active later
        // ends Locked, while the Epic background remains.
        view.SetState(StateRole.EpicRare);
        Assert.Equal((true, Muted, RewardState.Locked, Epic), (padlock.IsActive, label.Color, card.State, card.Background));
        view.SetState(StateRole.Active);
        Assert.Equal((false, Yellow, RewardState.Plain, Epic), (padlock.IsActive, label.Color, card.State, card.Background));
    }

    [Fact]
    public void Part_with_a_state_that_no_view_declares_is_reported()
    {
        Show(View(Stretch(), EmptyImage().VisibleIn(StateRole.Dead)).WithStates(StateRole.Active));
        Assert.EndsWith("is not inside a view with the StateRole Dead.", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void Ancestors_apply_farthest_first_and_once_despite_a_cycle()
    {
        var applied = new List<StateRole>();
        // Ready leads to Style1 and Style2, Style1 to Idle, and Idle back to Ready.
        var view = Show(View(Stretch())
            .WithParents(StateRole.Ready, StateRole.Style1, StateRole.Style2)
            .WithParents(StateRole.Style1, StateRole.Idle)
            .WithParents(StateRole.Idle, StateRole.Ready));
        foreach (var role in new[] { StateRole.Ready, StateRole.Style1, StateRole.Style2, StateRole.Idle })
            view.WithState(role, new StateDescription { Type = Target.EngineEvent, EngineEvent = () => applied.Add(role) });

        view.SetState(StateRole.Ready);
        // Idle is two levels away and comes first, then the two direct parents in reverse order,
        // then Ready itself.
        Assert.Equal([StateRole.Idle, StateRole.Style2, StateRole.Style1, StateRole.Ready], applied);
        // The ancestors are applied but do not enter the history.
        Assert.Equal([(int)StateRole.Ready], view.StateHistory);
    }

    [Fact]
    public void Single_parent_of_old_data_is_loaded_as_a_parent()
    {
        var node = JsonConvert.DeserializeObject<NodeData>("""{"hasParent":true,"parentRole":7,"parentRoles":[3]}""")!;
        // The single role 7 is added behind the list [3].
        Assert.Equal([3, 7], node.ParentRoles);
    }

    [Fact]
    public void State_clip_plays_in_real_time_and_a_stop_shows_its_end()
    {
        var clip = new AnimationClip("Grow").AnimateUniformScale("", new(0, 2), new(0.5f, 4)).AddEvent(0, "a").AddEvent(0, "b");
        var view = Show(View(Stretch()));
        view.WithState(StateRole.Ready, Animation(AnimationImpactType.StartAnimation))
            .WithState(StateRole.Idle, Animation(AnimationImpactType.StopAnimation));
        var raised = "";
        view.AnimationEvent += name => raised += name;
        // Stops game time, so the progress below can come only from real time.
        Host.Clock.Scale = 0;

        // SetState returns the clip length. The first event and the first key apply at once, while
        // "b", also at time 0, follows during the steps.
        Assert.Equal(0.5f, view.SetState((int)StateRole.Ready));
        Assert.Equal(("a", 2), (raised, view.Transform.LocalScale.X));
        Host.Step(15);
        Assert.Equal("ab", raised);
        // 15 steps are 0.25 seconds, half of the clip, so the scale is halfway between 2 and 4.
        Assert.Equal(3, view.Transform.LocalScale.X, 0.01f);
        view.SetState(StateRole.Idle);
        Host.Step();
        Assert.Equal(4, view.Transform.LocalScale.X);

        // Both states use the same clip and target, so the stop acts on the animation that the
        // start began.
        StateDescription Animation(AnimationImpactType impact) => new()
        {
            Type = Target.Animation,
            AnimationImpactType = impact,
            AnimationClip = clip,
            AnimationTarget = view.Object,
        };
    }

    [Fact]
    public void Changes_without_a_living_target_are_skipped()
    {
        var label = Text();
        var gone = EmptyImage();
        var view = Show(View(Stretch(), label, gone));
        // Destroyed after Show, so the first change below points at a dead image; the second has
        // no target at all. Only the third can take effect, and the two before it must not stop
        // it.
        gone.Object.DestroyNow();
        view.WithState(StateRole.Ready,
            new StateDescription { Type = Target.Image, Image = gone, ImageEnabled = true },
            new StateDescription { Type = Target.Timeline },
            new StateDescription
            {
                Type = Target.RichText,
                RichText = label,
                RichTextImpact = RichTextImpactType.SetPhrase,
                RichTextPhraseCode = "go",
            });

        view.SetState(StateRole.Ready);
        Assert.Equal("go", label.Text);
        Assert.Equal("go", Assert.Single(view.PhrasesFromStates).Value);
    }

    [Fact]
    public void Animator_on_a_view_raises_the_clip_events_of_the_view()
    {
        var clip = new AnimationClip("Open").AnimateUniformScale("", new(0, 0), new(0.1f, 1)).AddEvent(0.05f, "opened");
        var view = View(Stretch()).With(new Animator(new AnimatorState("Open", clip)));
        var raised = new List<string>();
        // Subscribed before Show, so an event raised early is not missed.
        view.AnimationEvent += raised.Add;
        Show(view);
        // 12 steps are 0.2 seconds, twice the clip length, so a repeated event would show up.
        Host.Step(12);
        Assert.Equal(["opened"], raised);
    }

    [Fact]
    public void Video_player_shows_its_frames_at_their_rate()
    {
        Sprite[] frames = [Red, Green, Blue];
        var screen = EmptyImage().With(new VideoPlayer(frames, framesPerSecond: 10)).As(VideoPlayerRole.Unknown);
        var player = Show(View(Stretch(), screen)).GetVideoPlayer(VideoPlayerRole.Unknown).VideoPlayer;

        player.Play();
        var shown = new List<int>();
        // At 10 frames a second a frame lasts 6 steps. The samples fall after 3, 9, 15 and 21
        // steps: in the middle of frames 0, 1 and 2, and then past the end, where the last frame
        // stays.
        for (var i = 0; i < 4; i++)
        {
            Host.Step(3);
            shown.Add(Array.IndexOf(frames, screen.Sprite));
            Host.Step(3);
        }
        Assert.Equal([0, 1, 2, 2], shown);
        Assert.False(player.IsPlaying);
        player.StopAt(0);
        Assert.Same(frames[0], screen.Sprite);
    }

    [Fact]
    public void Container_reuses_cleared_items_and_replaces_them_by_default()
    {
        var list = ScrollList(Stretch()).OfItems("Stateful/Item").As(ContainerRole.Container);
        var container = Show(View(Stretch(), list)).GetContainer(ContainerRole.Container);
        container.FillWithItems("abcde", SetName);
        var original = container.Instances.ToList();

        container.Clear();
        container.FillWithItems("xyz", SetName, keepItems: true);
        // All five instances are kept although three are filled, and Shown finds just the three.
        Assert.Equal(original, container.Instances);
        Assert.Equal("xyz", Shown());

        container.FillWithItems("q", SetName);
        Assert.Equal("q", Shown());
        // Without keepItems the old instances are destroyed.
        Assert.DoesNotContain(original, item => item.IsAlive());

        static void SetName(StatefulComponent item, char name) => item.SetText(TextRole.Name, name);

        string Shown()
        {
            Host.Step();
            return string.Concat(list.Content.Object.FindAllInChildren<Engine.Canvas.Text.Label>().Select(label => label.Text));
        }
    }

    [Fact]
    public void Aspect_element_follows_a_resize_within_the_frame_in_a_reversed_column()
    {
        var (first, second) = (new Control().With(new LayoutOverride(), new LayoutElementAspect { aspectRatio = 2 }), Text());
        var column = Show(new Column { StretchesChildren = true, IsReversed = true }.At(Box(300, 900)).Has(first, second));
        Assert.Equal(new Vector2(300, 150), first.Size);

        // The height follows the width through the ratio 2: 300 gives 150, and 500 gives 250. The
        // step lets the column lay out again.
        column.WithWidth(500);
        Host.Step();
        Assert.Equal(new Vector2(500, 250), first.Size);
        Assert.True(first.Transform.Position.Y < second.Transform.Position.Y);
    }

    private static class Templates
    {
        [Template("Stateful/Item")]
        private static void Item(StatefulComponent view) => view.Has(Text().As(TextRole.Name));
    }
}

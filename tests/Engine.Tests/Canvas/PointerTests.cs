/*
 * Drives a headless canvas with simulated mouse, finger and keyboard input and checks which
 * control reacts, in what order and with what value. Tests build controls on the inherited Page,
 * feed input through the inherited helpers or Host.Pointers and Host.Keys, and compare a log of
 * callbacks with the expected sequence. Pointer positions run from the top left with y downwards,
 * while anchors and offsets of transforms have y upwards. Key input and activation changes are
 * followed by Host.Step where a test needs a frame to process them.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class PointerTests : CanvasTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so the log starts empty every time.
    /// </summary>
    private readonly List<string> events = [];

    [Fact]
    public void Click_needs_press_and_release_on_one_control_and_calls_handlers_in_order()
    {
        var button = new Button().With(new PressRecorder { Events = events },
            new PressRecorder { Events = events, Name = "second" });
        // The button covers its 200 by 100 parent, so (100, 50) hits it, and y = 500 or x above
        // 200 misses it.
        Page.Has(new Box(0, 0, 200, 100).Has(button));
        var order = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            // A copy per iteration is needed because the lambdas would otherwise share the loop
            // variable and all add 3.
            var index = i;
            button.OnClick.Subscribe(_ => order.Add(index));
        }

        Click(100, 50);
        Assert.Equal([0, 1, 2], order);
        Assert.Equal(["first down", "second down", "first up", "second up"], events);
        // Neither half of a click is enough: the first gesture presses on the button and releases
        // outside, the second does the reverse, so the count stays at 3.
        Press(100, 50);
        Assert.True(button.IsPressed);
        Move(100, 500);
        Release();
        Press(100, 500);
        Move(100, 50);
        Release();
        Assert.Equal(3, order.Count);
        Assert.False(button.IsPressed);

        // A handler's exception propagates from Click() but is only logged for pointer input. Later clicks still work.
        Host.Log.PrintToConsole = false;
        using (button.OnClick.Subscribe(_ => throw new InvalidOperationException("sold out")))
        {
            // The throwing handler was subscribed last, so the three counting handlers still run
            // before it. This call and the two pointer clicks below add 3 each, taking the count
            // from 3 to 12.
            Assert.Throws<InvalidOperationException>(button.Click);
            Click(100, 50);
        }
        Click(100, 50);
        Assert.Equal(12, order.Count);
        // A group on the parent disables the button below it, for Click() called from code as well
        // as for the pointer.
        button.Object.Parent!.AddComponent(new ControlGroup { IsInteractable = false });
        Click(100, 50);
        button.Click();
        Assert.Equal(12, order.Count);
    }

    [Fact]
    public void A_double_click_does_not_press_the_button_that_its_first_click_has_opened_or_uncovered()
    {
        var open = new Button();
        var buy = new Button().Inactive();
        var close = new Button().Inactive();
        var bought = 0;
        // All three buttons share the page centre, and later siblings lie in front, so an active
        // close hides buy and an active buy hides open.
        foreach (var button in (Button[])[open, buy, close]) button.Transform.Size = new Vector2(200);
        Page.Has(open, buy, close);
        open.OnClick.Subscribe(_ => buy.Object.SetActive(true));
        close.OnClick.Subscribe(_ => close.Object.SetActive(false));
        buy.OnClick.Subscribe(_ => bought++);

        // The first click activates buy in front of open. The second lands on buy at once and must
        // be ignored, or a double click would buy something the player has not seen yet.
        Click(540, 960);
        Click(540, 960);
        Assert.Equal(0, bought);
        // After 30 frames buy has been visible long enough, and then both clicks of a fast pair
        // count. Only the recent appearance blocks a click, not the speed of clicking.
        Host.Step(30);
        Click(540, 960);
        Click(540, 960);
        Assert.Equal(2, bought);

        // This is the uncovering case: the first click hides close, and the second falls on buy,
        // which was active all along but covered.
        close.Object.SetActive(true);
        Host.Step(30);
        Click(540, 960);
        Click(540, 960);
        Assert.Equal(2, bought);
        Host.Step(30);
        Click(540, 960);
        Assert.Equal(3, bought);
    }

    [Fact]
    public void A_price_that_appears_under_the_pointer_ignores_clicks_until_the_pointer_has_moved()
    {
        // With RequiresFocus, waiting is not enough; the pointer itself has to move after the
        // button has appeared.
        var buy = new Button { RequiresFocus = true }.Inactive();
        var bought = 0;
        buy.Transform.Size = new Vector2(200);
        Page.Has(buy);
        buy.OnClick.Subscribe(_ => bought++);
        Click(540, 960);
        buy.Object.SetActive(true);
        // The clicks are 60 frames apart and drift by 0, 1 and 2 pixels. Neither the time nor such
        // a small jitter unlocks the button.
        for (var i = 0; i < 3; i++)
        {
            Host.Step(60);
            Click(540 + i, 960);
        }
        Assert.Equal(0, bought);
        // A move of about 40 pixels counts as deliberate, even though 580 is still inside the
        // button, which spans 440 to 640.
        Move(580, 960);
        Click(540, 960);
        Assert.Equal(1, bought);
    }

    [Fact]
    public void Hit_order_matches_drawing_order()
    {
        Box low = new(0, 0, 300, 300) { Color = new(1, 0, 0) }, inner = new(100, 100) { Color = new(0, 1, 0) };
        Box dim = new(0, 0, 1080, 1920) { Color = new(0, 0, 1) }, late = new(150, 150) { Color = new(1, 1, 0) };
        var messages = Host.Scenes.Active.Add(new CanvasRoot { Layer = 1 });
        // The four sample points of Check lie on low alone, on low and inner, on all three small
        // boxes, and on none of them. The dimming box covers them all and starts as the last
        // sibling, so it wins everywhere.
        Page.Has(low.Has(inner), late, dim);
        Check(dim, dim, dim, dim);

        dim.Object.SiblingIndex = 0;
        Check(low, inner, late, dim);
        // Order 2 lifts inner above the dimming box at order 1, while low and late stay behind it.
        // At (180, 180) inner now also beats late, its parent's later sibling.
        var raised = inner.Object.AddComponent(new DrawOrder { Order = 2 });
        dim.Object.AddComponent(new DrawOrder { Order = 1 });
        Check(dim, inner, inner, dim);
        raised.Order = 0; // In front of its own canvas, but behind the dimming layer.
        Check(dim, dim, dim, dim);
        // The layer is compared before the order: inner has order 0 but layer 1, and so passes the
        // dimming box with order 1 on layer 0.
        raised.Layer = 1;
        Check(dim, inner, inner, dim);
        // Moving late to the other canvas puts it on layer 1 too, where it is drawn in front of
        // inner.
        messages.Has(late);
        Check(dim, inner, late, dim);
        // Destruction is followed by a step before the check. Without its own draw order, inner
        // falls back behind the dimming box, while late stays in front on its canvas.
        raised.Destroy();
        Host.Step();
        Check(dim, dim, late, dim);

        // Compares the hit-tested object with the painted pixel at each point, so a change to only
        // one of the two orders fails. The boxes need distinct opaque colors for that.
        void Check(params Box[] expected)
        {
            using var bitmap = new SKBitmap(1080, 1920);
            using (var canvas = new SKCanvas(bitmap)) Host.Canvases.Paint(canvas);
            var points = new[] { new Vector2(50, 50), new(120, 120), new(180, 180), new(600, 600) };
            for (var i = 0; i < points.Length; i++)
            {
                Assert.Same(expected[i].Object, Host.Canvases.HitTestAt(points[i]));
                Assert.Equal((SKColor)expected[i].Color, bitmap.GetPixel((int)points[i].X, (int)points[i].Y));
            }
        }
    }

    [Fact]
    public void Look_and_cursor_follow_hover_press_and_group()
    {
        var group = new ControlGroup();
        var button = new Button().With(new ControlStateWatcher(state => events.Add($"{state}")));
        Page.Has(new Box(0, 0, 200, 100).With(group).Has(button));

        Move(100, 50);
        Assert.Equal(CursorShape.Hand, Host.Pointers.Cursor);
        Click(100, 50);
        // The mouse rests from here on, so every later change of look or cursor must come from the
        // step and not from a pointer event.
        group.IsInteractable = false;
        Host.Step();
        Assert.Equal(CursorShape.Arrow, Host.Pointers.Cursor);
        group.IsInteractable = true;
        Host.Step();
        Page.Has(new Box(0, 0, 200, 100)); // Covers the button under the resting mouse.
        Host.Step();
        // The first Normal is reported before any input. Disabled goes straight back to Hovered
        // because the mouse is still over the button, and the last Normal comes from the covering
        // box.
        Assert.Equal("Normal Hovered Pressed Hovered Disabled Hovered Normal", string.Join(" ", events));
    }

    [Fact]
    public void Held_escape_goes_back_once()
    {
        Host.Keys.Back.Subscribe(_ => events.Add("back"));
        // Repeated presses without a release imitate the auto-repeat of a held key and count as
        // one. Only the release lets the next press go back again, which makes two events in all.
        for (var i = 0; i < 23; i++) Host.Keys.Press(Key.Escape);
        Host.Keys.Release(Key.Escape);
        Host.Keys.Press(Key.Escape);
        Host.Step();
        Assert.Equal(["back", "back"], events);
    }

    [Fact]
    public void Cancelled_press_is_released_without_click_tap_or_back()
    {
        var button = new Button();
        Page.Has(button);
        button.OnClick.Subscribe(_ => events.Add("click"));
        Host.Pointers.Tapped.Subscribe(_ => events.Add("tap"));
        Host.Keys.Back.Subscribe(_ => events.Add("back"));

        Press(100, 100);
        // Escape during a press is used up by cancelling that press, so Back is not raised. The
        // later release finds nothing to click or tap.
        Host.Keys.Press(Key.Escape);
        Host.Step();
        Assert.False(button.IsPressed);
        Release();
        Assert.Empty(events);
    }

    [Fact]
    public void Right_click_reaches_the_world_unless_it_cancels_a_press()
    {
        Page.Has(new Box(0, 0, 100, 100));
        Host.Pointers.RightClicked.Subscribe(pixels => events.Add($"{pixels.X}"));
        // The box takes the click at 50 and the one at 500 reaches the world. The one at 600 only
        // cancels the held finger, which leaves no finger and no third event.
        RightClick(50);
        RightClick(500);
        Press(600, 600);
        RightClick(600);
        Assert.Equal((0, "500"), (Host.Pointers.Fingers.Count, string.Join(' ', events)));

        void RightClick(float x)
        {
            Host.Pointers.RightClick(new Vector2(x));
            Host.Step();
        }
    }

    [Fact]
    public void Canvas_hidden_during_a_resize_covers_the_window_when_shown()
    {
        var dim = new Control { ReceivesPointer = true, Transform = { AnchorsToWindow = true } };
        Page.Has(dim);
        Host.Step();
        // The resize happens while the page is inactive, and the hit test follows activation
        // without a step, so the layout has to be current as soon as the page is shown.
        Page.Object.SetActive(false);
        Resize(3000, 1000);
        Page.Object.SetActive(true);
        Assert.Same(dim.Object, Host.Canvases.HitTestAt(new Vector2(5, 500)));
    }

    [Fact]
    public void A_failing_handler_hides_no_pointer_event_from_the_others()
    {
        Host.Log.PrintToConsole = false;
        foreach (var (stream, name) in new[]
        {
            (Host.Pointers.Down, "down"), (Host.Pointers.Up, "up"), (Host.Pointers.Tapped, "tap"),
        })
        {
            // The throwing handler comes first on each stream, so the recording one is reached
            // only if the failure is contained per handler.
            stream.Subscribe(_ => throw new InvalidOperationException(name));
            stream.Subscribe(_ => events.Add(name));
        }
        Click(100, 100);
        Assert.Equal(["down", "up", "tap"], events);
    }

    [Fact]
    public void Pointers_over_the_world_publish_swipes_taps_and_zoom()
    {
        Page.Has(new Box(0, 0, 100, 100));
        var zooms = new List<Zoom>();
        Host.Pointers.Zoomed.Subscribe(zooms.Add);
        Host.Pointers.Tapped.Subscribe(finger => events.Add(finger.IsOverUi ? "control" : $"tap {finger.Id}"));
        Host.Pointers.Up.Subscribe(finger => events.Add($"{finger.StartPosition} to {finger.Position}"));

        // A move of 5 pixels is still a tap, and Up is published before Tapped.
        Press(500, 500);
        Move(505, 500);
        Release();
        Press(500, 500);
        // The second finger moves from 100 to 200 pixels away from the first, so the zoom factor
        // is 2 around their midpoint (600, 500). It has moved too far for a tap, while the resting
        // finger 0 still taps on release.
        Press(600, 500, finger: 1);
        Assert.Equal(2, Host.Pointers.Fingers.Count);
        Move(700, 500, finger: 1);
        Release(1);
        Release();
        Assert.Equal([$"{new Vector2(500)} to {new Vector2(505, 500)}", "tap 0",
            $"{new Vector2(600, 500)} to {new Vector2(700, 500)}", $"{new Vector2(500)} to {new Vector2(500)}", "tap 0"], events);
        Assert.Equal([new Zoom(2, new Vector2(600, 500))], zooms);

        // The first scroll happens over the world and zooms by 1 / 1.1. The second happens over
        // the box and publishes no zoom.
        Host.Pointers.Scroll(-1);
        Move(50, 50);
        Host.Pointers.Scroll(1);
        Host.Step();
        Assert.Equal([2, 1 / 1.1f], zooms.Select(zoom => zoom.Factor));
        // Tapped is also raised over controls, so a subscriber has to check IsOverUi itself.
        Click(50, 50);
        Assert.Equal("control", events[^1]);
    }

    [Fact]
    public void Value_controls_raise_Changed_only_for_a_different_value()
    {
        var slider = new Slider { MaxValue = 10, IsInteger = true, Handle = new Control() };
        // The toggle takes the top 100 units of the page, in front of the slider, which fills the
        // page.
        var toggle = new Toggle { Transform = { AnchorMin = new(0, 1), OffsetMin = new(0, -100) } };
        Page.Has(slider.Has(slider.Handle), toggle);
        slider.Changed.Subscribe(value => events.Add($"{value}"));
        toggle.Changed.Subscribe(value => events.Add($"{value}"));

        slider.Value = 3;
        // 3.2 rounds to the current 3, and setting 4 after the silent change to 4 is no change
        // either, so neither raises an event.
        slider.Value = 3.2f;
        slider.SetWithoutNotify(4);
        slider.Value = 4;
        // Half of the 1080 pixels gives 5. Both moves past the right end clamp to 10, so only the
        // first one is reported.
        Press(540, 1000);
        Move(5000, 1000);
        Move(6000, 1000);
        Release();
        toggle.Value = false;
        Click(10, 10);
        toggle.Value = true;
        Assert.Equal(["3", "5", "10", "True"], events);
        AssertNear(new Vector2(1080, 960), slider.Handle.Transform.ToScreen(Vector2.Zero));
    }

    [Fact]
    public void Text_field_shows_the_caret_of_a_long_text_on_one_line()
    {
        var label = new Label();
        var field = new TextField { Label = label }.Sized(300, 100);
        Page.Has(field.Has(label.Sized(300, 100)));
        Host.Step();
        field.Focus();
        // This makes 14,003 characters, far more than fit into 300 units, so the label can only
        // show the part around the caret.
        Host.Keys.Type(string.Concat(Enumerable.Repeat("captain-maple@", 1000)) + "end");
        Host.Step();
        Assert.EndsWith("end|", label.Text);
        Assert.Equal((1, false), (label.LineCount, label.IsTruncated));

        Host.Keys.Press(Key.Home);
        Host.Step();
        Assert.StartsWith("|captain", label.Text);
        // While editing, the label's text contains the caret as "|". Afterwards it must equal the
        // whole value again.
        field.EndEditing();
        Assert.Equal(field.Value, label.Text);
    }

    [Fact]
    public void Text_field_takes_keyboard_input_until_a_press_elsewhere()
    {
        var field = new TextField { Label = new Label(), MaxLength = 6, CharacterFilter = character => character != ' ' }
            .Pinned(0, 1).Sized(500, 100);
        Page.Has(field.Has(field.Label));
        field.Changed.Subscribe(events.Add);
        field.EditingEnded.Subscribe(text => events.Add($"done: {text}"));

        // The field has no focus yet, so this x is dropped.
        Host.Keys.Type("x");
        Click(100, 50);
        // The filter removes both spaces, giving "Joan". Two steps left put the caret after "Jo",
        // and the third Backspace finds nothing before the caret and raises no event.
        Write("Jo  an", Key.Left, Key.Left, Key.Backspace, Key.Backspace, Key.Backspace);
        // The emoji is four UTF-16 units, so "👍🏽ane" has seven and still passes the limit of 6:
        // the length is not counted in chars. One Delete removes the whole emoji.
        Write("👍🏽", Key.End);
        Write("e", Key.Home, Key.Delete);
        Host.Display.Clipboard = "123456789";
        // The caret is at the start and "ane" leaves room for three characters, so the paste is
        // cut to "123".
        Write("", Key.Control, Key.V);
        Click(100, 500);
        Write("lost");
        Assert.Equal(["Joan", "Jan", "an", "👍🏽an", "👍🏽ane", "ane", "123ane", "done: 123ane"], events);
        Assert.Equal("123ane", field.Label.Text);

        void Write(string text, params Key[] keys)
        {
            if (text != "") Host.Keys.Type(text);
            foreach (var key in keys) Host.Keys.Press(key);
            Host.Step();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Text_field_copies_and_replaces_the_selected_text_but_never_copies_a_password(bool isMasked)
    {
        var field = new TextField { Label = new Label(), IsMasked = isMasked }.Pinned(0, 1).Sized(500, 100);
        Page.Has(field.Has(field.Label));
        Host.Display.Clipboard = "other";
        field.Focus();
        Host.Keys.Type("old");
        // Copying without a selection leaves the clipboard alone.
        Press(Key.C);
        Assert.Equal("other", Host.Display.Clipboard);

        Press(Key.A, Key.C);
        Assert.Equal(isMasked ? "other" : "old", Host.Display.Clipboard);
        Assert.NotNull(field.Label.Highlight);
        Host.Keys.Type("new");
        Press();
        Assert.Equal(("new", null), (field.Value, field.Label.Highlight));

        // Cutting a masked field does nothing at all: it keeps its text as well as the clipboard.
        // The next paste therefore inserts "other" there, and the cut "new" otherwise.
        Press(Key.A, Key.X);
        Assert.Equal(isMasked ? ("new", "other") : ("", "new"), (field.Value, Host.Display.Clipboard));
        Press(Key.A, Key.V);
        Assert.Equal(isMasked ? "other" : "new", field.Value);

        // Left drops the selection and goes to the start, and the click below drops it too, so
        // both digits are added instead of replacing the text.
        Press(Key.A, Key.Left);
        Host.Keys.Type("1");
        Press(Key.A);
        Click(100, 50);
        Host.Keys.Type("2");
        Press();
        Assert.Equal(isMasked ? "1other2" : "1new2", field.Value);
        Press(Key.A, Key.Backspace);
        Assert.Equal("", field.Value);

        // Holds Control around the given keys. Without keys it just runs a frame, so that typed
        // text is processed.
        void Press(params Key[] keys)
        {
            Host.Keys.Press(Key.Control);
            foreach (var key in keys) Host.Keys.Press(key);
            Host.Keys.Release(Key.Control);
            Host.Step();
        }
    }

    [Fact]
    public void Dropdown_list_opens_in_front_of_other_controls()
    {
        var dropdown = new Dropdown
        {
            Label = new Label(),
            List = new Column { StretchesChildren = true }.Pinned(0.5f, 1, up: -100).With(new ContentFitter { Height = true }),
            CreateOption = text => new Button().Named(text).With(new LayoutOverride { Height = 100 }),
            Options = ["low", "middle", "high"],
        }.Pinned(0, 1).Sized(300, 100);
        dropdown.List.Transform.SizeDelta = new Vector2(300, 0);
        // The last box lies over the open list from y = 200 and would take the click on "high" if
        // the list did not move in front.
        Page.Has(dropdown.Has(dropdown.Label, dropdown.List),
            new Box(0, 0, 1080, 1920) { ReceivesPointer = false }, new Box(0, 200, 300, 500));
        dropdown.Changed.Subscribe(index => events.Add($"{index} {dropdown.Label.Text}"));

        Click(50, 50);
        // The list starts at y = 100 with rows of 100, so 350 is the third row, index 2. The label
        // is already updated when Changed is raised.
        Click(50, 350);
        Assert.Equal("2 high", Assert.Single(events));
        Click(50, 50);
        // A click outside closes the list without an event and removes its option buttons.
        Click(600, 350);
        Assert.False(dropdown.IsOpen);
        Assert.Empty(dropdown.List.Object.Children);
    }

    [Fact]
    public void Long_dropdown_list_opens_at_the_selected_option()
    {
        var scroll = new ScrollView().Pinned(0.5f, 1, up: -100);
        var dropdown = new Dropdown
        {
            Label = new Label(),
            Scroll = scroll,
            ListHeight = 300,
            List = new Column { StretchesChildren = true }.Pinned(0.5f, 1).With(new ContentFitter { Height = true }),
            CreateOption = text => new Button().Named(text).With(new LayoutOverride { Height = 100 }),
            Options = [.. Enumerable.Range(0, 20).Select(i => $"{i}")],
            Value = 19,
        }.Pinned(0, 1).Sized(300, 100);
        scroll.Transform.SizeDelta = dropdown.List.Transform.SizeDelta = new Vector2(300, 0);
        Page.Has(dropdown.Has(dropdown.Label, scroll.Has(dropdown.List)));

        Click(50, 50);
        // Twenty rows of 100 in a view of 300 scroll to 1700 at most, so with 19 selected the rows
        // 17 to 19 are visible and y = 150 hits 17.
        Click(50, 150);
        Assert.Equal(17, dropdown.Value);
        Click(50, 50);
        // The view ends at y = 400, so this click is outside, closes the list and keeps the value.
        Click(50, 450);
        Assert.Equal((17, false), (dropdown.Value, dropdown.IsOpen));
    }

    /// <summary>
    /// Logs presses and releases of the object it is attached to. Two on one button show that
    /// handlers run in the order they were added.
    /// </summary>
    private sealed class PressRecorder : Component, IPressHandler, IReleaseHandler
    {
        public required List<string> Events;
        public string Name = "first";

        public void OnPress(Finger finger) => Events.Add($"{Name} down");
        public void OnRelease(Finger finger) => Events.Add($"{Name} up");
    }
}

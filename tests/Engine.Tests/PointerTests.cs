/*
 * Plays fingers, wheel and keys on a page of 1080 by 1920 pixels and checks which control or world
 * event answers. The finger helpers of PageTest run one frame after each action, while direct
 * calls to Host.Keys or Host.Pointers.Scroll need a step of their own. Handlers write into the
 * list heard, so the assertions cover the order of events as well as their number. Tests that
 * compare several rounds clear the list in between.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Tests;

public sealed class PointerTests : PageTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void A_click_is_press_and_release_on_one_control_and_tells_in_order()
    {
        var button = new Button().With(new Hearer { Heard = heard }, new Hearer { Heard = heard, Name = "second" });
        Page.Has(new Box(0, 0, 200, 100).Has(button));
        var order = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            // A for loop has one variable for all rounds, so without this copy every handler would
            // add 3.
            var number = i;
            button.Clicked.Subscribe(_ => order.Add(number));
        }

        Click(100, 50);
        Assert.Equal([0, 1, 2], order);
        Assert.Equal(["first down", "second down", "first up", "second up"], heard);
        Press(100, 50);
        Assert.True(button.IsPressed);
        // Neither sliding off before the release nor sliding on after the press makes a click, so
        // the count stays at 3.
        Move(100, 500);
        Release();
        Press(100, 500);
        Move(100, 50);
        Release();
        Assert.Equal(3, order.Count);
        Assert.False(button.IsPressed);

        // An error reaches whoever clicks by code, and from a finger the log; the next click works.
        Host.Log.IsPrinted = false;
        // The failing handler is subscribed last, so the three others run before it each time. The
        // click by code, the click by finger and the click after it add 3 each: 3 + 9 = 12.
        using (button.Clicked.Subscribe(_ => throw new InvalidOperationException("sold out")))
        {
            Assert.Throws<InvalidOperationException>(button.Click);
            Click(100, 50);
        }
        Click(100, 50);
        Assert.Equal(12, order.Count);
        // A group on the parent that is not interactable stops clicks by finger and by code alike.
        button.Object.Parent!.Add(new ControlGroup { IsInteractable = false });
        Click(100, 50);
        button.Click();
        Assert.Equal(12, order.Count);
    }

    [Fact]
    public void What_is_seen_on_top_is_hit_whatever_the_tree_says()
    {
        // At the four points checked lie low alone, inner, inner under late, and nothing but dim.
        // Each box has its own colour, so a pixel tells which one is on top.
        Box low = new(0, 0, 300, 300) { Color = new(1, 0, 0) }, inner = new(100, 100) { Color = new(0, 1, 0) };
        Box dim = new(0, 0, 1080, 1920) { Color = new(0, 0, 1) }, late = new(150, 150) { Color = new(1, 1, 0) };
        var messages = Host.Scenes.Active.Add(new CanvasRoot { Layer = 1 });
        Page.Has(low.Has(inner), late, dim);
        // The last sibling is drawn on top, and dim covers the window.
        Check(dim, dim, dim, dim);

        dim.Object.SiblingIndex = 0;
        Check(low, inner, late, dim);
        // With order 2 against 1, inner rises above dim, while its parent and late remain below.
        var raised = inner.Object.Add(new DrawOrder { Order = 2 });
        dim.Object.Add(new DrawOrder { Order = 1 });
        Check(dim, inner, inner, dim);
        raised.Order = 0; // Above its own page still, but below the dimming layer.
        Check(dim, dim, dim, dim);
        // The layer outweighs the order: layer 1 with order 0 beats dim's order 1 on the page's
        // layer.
        raised.Layer = 1;
        Check(dim, inner, inner, dim);
        // Late now belongs to a canvas of layer 1 and covers the raised box where they overlap.
        messages.Has(late);
        Check(dim, inner, late, dim);
        raised.Destroy();
        Host.Step();
        Check(dim, dim, late, dim);

        void Check(params Box[] expected)
        {
            using var picture = new SKBitmap(1080, 1920);
            // The canvas is closed before the pixels are read. Hit and picture are then compared
            // point by point, so the two orders cannot drift apart.
            using (var canvas = new SKCanvas(picture)) Host.Canvases.Paint(canvas);
            var points = new[] { new Vector2(50, 50), new(120, 120), new(180, 180), new(600, 600) };
            for (var i = 0; i < points.Length; i++)
            {
                Assert.Same(expected[i].Object, Host.Canvases.Hit(points[i]));
                Assert.Equal((SKColor)expected[i].Color, picture.GetPixel((int)points[i].X, (int)points[i].Y));
            }
        }
    }

    [Fact]
    public void A_shut_gate_lets_fingers_through_its_hole_only_and_keys_always()
    {
        // Left fills the left half of the page, right the upper right quarter. The lower right
        // quarter stays empty and stands for the world.
        Button left = new() { Transform = { AnchorMax = new(0.5f, 1) } }, right = new() { Transform = { AnchorMin = new(0.5f, 0.5f) } };
        Page.Has(left, right);
        left.Clicked.Subscribe(_ => heard.Add("left"));
        right.Clicked.Subscribe(_ => heard.Add("right"));
        Host.Keys.Back.Subscribe(_ => heard.Add("back"));
        Host.Pointers.Tapped.Subscribe(finger => heard.Add(finger.IsOverInterface ? "held back" : "world"));

        Assert.Equal("left held back|right held back|world", ClickAll());
        // The hole is the rectangle of the right button. Even the empty part of the page now
        // counts as interface, so a tap there is held back from the world.
        var hole = Host.Pointers.Gate.Block(0, right.Transform);
        Assert.Equal("held back|right held back|held back", ClickAll());
        // A finger must pass every block in force, so a second one without a hole closes the first
        // one's hole until it is disposed.
        using (Host.Pointers.Gate.Block(0))
        {
            Assert.Equal("held back|held back|held back", ClickAll());
            Host.Keys.Press(Key.Escape);
            Host.Step();
            Assert.Equal("back", Assert.Single(heard));
            // ClickAll expects an empty list, or the key's entry would end up in its first result.
            heard.Clear();
        }
        Assert.Equal("held back|right held back|held back", ClickAll());
        hole.Dispose();
        Assert.Equal("left held back|right held back|world", ClickAll());

        string ClickAll()
        {
            var results = new List<string>();
            foreach (var (x, y) in new[] { (100, 100), (800, 100), (800, 1800) })
            {
                Click(x, y);
                results.Add(string.Join(" ", heard));
                heard.Clear();
            }
            return string.Join("|", results);
        }
    }

    [Fact]
    public void Gate_does_not_block_higher_layers()
    {
        var button = new Button();
        var canvas = Host.Scenes.Active.Add(new CanvasRoot { Layer = 2 }).Has(button);
        button.Clicked.Subscribe(_ => heard.Add($"layer {canvas.Layer}"));
        // Blocks layer 1 and what lies below. The same button is heard on layer 2 and no longer on
        // layer 1.
        Host.Pointers.Gate.Block(1);

        Click(100, 100);
        canvas.Layer = 1;
        Click(100, 100);
        Assert.Equal(["layer 2"], heard);
    }

    [Fact]
    public void Gate_hole_passes_no_drag_or_wheel()
    {
        var content = new Box(0, 0, 500, 5000);
        Page.Has(new ScrollView().Pinned(0, 1).Sized(500, 1000).Has(content));
        Host.Pointers.Moved.Subscribe(_ => heard.Add("moved"));
        Host.Pointers.Zoomed.Subscribe(_ => heard.Add("zoomed"));
        // The hole is the whole page, so a click would pass anywhere; drags and the wheel must
        // still be stopped.
        var block = Host.Pointers.Gate.Block(0, Page.Transform);

        // First inside the scroll view, which is 500 wide, then beside it, where the world would
        // hear the drag and the wheel.
        DragAndScroll(100);
        DragAndScroll(800);
        Assert.Equal(0, content.Transform.AnchoredPosition.Y);
        Assert.Empty(heard);
        block.Dispose();
        DragAndScroll(100);
        // Shows that the same gesture does scroll once the gate is open, so the zero above is the
        // gate's doing.
        Assert.True(content.Transform.AnchoredPosition.Y > 100);

        void DragAndScroll(float x)
        {
            Press(x, 800);
            Move(x, 700);
            Move(x, 400);
            Host.Pointers.Scroll(-1);
            Release();
        }
    }

    [Fact]
    public void Look_and_cursor_follow_hover_press_and_group()
    {
        var group = new ControlGroup();
        var button = new Button().With(new ControlStateWatcher(state => heard.Add($"{state}")));
        Page.Has(new Box(0, 0, 200, 100).With(group).Has(button));

        Move(100, 50);
        Assert.Equal(CursorShape.Hand, Host.Pointers.Cursor);
        Click(100, 50);
        group.IsInteractable = false;
        // The mouse rests from here on. Each step must find by itself that the control below it
        // was disabled, enabled or covered.
        Host.Step();
        Assert.Equal(CursorShape.Arrow, Host.Pointers.Cursor);
        group.IsInteractable = true;
        Host.Step();
        Page.Has(new Box(0, 0, 200, 100)); // Covers the button under the resting mouse.
        Host.Step();
        Assert.Equal("Normal Hovered Pressed Hovered Disabled Hovered Normal", string.Join(" ", heard));
    }

    [Fact]
    public void Held_escape_goes_back_once()
    {
        Host.Keys.Back.Subscribe(_ => heard.Add("back"));
        // Presses without a release in between are a held key and count as one. The press after
        // the release is the second.
        for (var i = 0; i < 23; i++) Host.Keys.Press(Key.Escape);
        Host.Keys.Release(Key.Escape);
        Host.Keys.Press(Key.Escape);
        Host.Step();
        Assert.Equal(["back", "back"], heard);
    }

    [Fact]
    public void Cancelled_press_is_released_without_click_tap_or_back()
    {
        var button = new Button();
        Page.Has(button);
        button.Clicked.Subscribe(_ => heard.Add("click"));
        Host.Pointers.Tapped.Subscribe(_ => heard.Add("tap"));
        Host.Keys.Back.Subscribe(_ => heard.Add("back"));

        Press(100, 100);
        // Escape is spent on cancelling the press, so it does not also go back, and the later
        // release has nothing left to click or tap.
        Host.Keys.Press(Key.Escape);
        Host.Step();
        Assert.False(button.IsPressed);
        Release();
        Assert.Empty(heard);
    }

    [Fact]
    public void Canvas_hidden_during_a_resize_covers_the_window_when_shown()
    {
        var dim = new Control { ReceivesPointer = true, Transform = { FollowsWindow = true } };
        Page.Has(dim);
        Host.Step();
        Page.Object.SetActive(false);
        Resize(3000, 1000);
        Page.Object.SetActive(true);
        // No step runs between showing and hitting, so the new window size must count at once.
        Assert.Same(dim.Object, Host.Canvases.Hit(new Vector2(5, 500)));
    }

    [Fact]
    public void Fingers_of_the_world_swipe_tap_and_zoom()
    {
        Page.Has(new Box(0, 0, 100, 100));
        var zooms = new List<Zoom>();
        Host.Pointers.Zoomed.Subscribe(zooms.Add);
        Host.Pointers.Tapped.Subscribe(finger => heard.Add($"tap {finger.Id}"));
        Host.Pointers.Up.Subscribe(finger => heard.Add($"{finger.Start} to {finger.Position}"));

        Press(500, 500);
        // A move of 5 pixels still counts as a tap, and Up is told before Tapped.
        Move(505, 500);
        Release();
        Press(500, 500);
        Press(600, 500, finger: 1);
        Assert.Equal(2, Host.Pointers.Fingers.Count);
        // The fingers go from 100 to 200 apart, which is a zoom by 2 around their middle at (600,
        // 500). The finger that moved 100 makes no tap; the one that stayed does.
        Move(700, 500, finger: 1);
        Release(1);
        Release();
        Assert.Equal([$"{new Vector2(500)} to {new Vector2(505, 500)}", "tap 0",
            $"{new Vector2(600, 500)} to {new Vector2(700, 500)}", $"{new Vector2(500)} to {new Vector2(500)}", "tap 0"], heard);
        Assert.Equal([new Zoom(2, new Vector2(600, 500))], zooms);

        Host.Pointers.Scroll(-1);
        Move(50, 50);
        // The finger is over the box now, so this turn of the wheel does not zoom the world and
        // the list keeps two entries.
        Host.Pointers.Scroll(1);
        Host.Step();
        Assert.Equal([2, 1 / 1.1f], zooms.Select(zoom => zoom.Factor));
    }

    [Fact]
    public void Values_tell_real_changes_only()
    {
        // The toggle is a strip 100 high at the top of the page; the slider fills all of it.
        var (slider, toggle) = (new Slider { Most = 10, IsWhole = true, Handle = new Control() }, new Toggle { Transform = { AnchorMin = new(0, 1), OffsetMin = new(0, -100) } });
        Page.Has(slider.Has(slider.Handle), toggle);
        slider.Changed.Subscribe(value => heard.Add($"{value}"));
        toggle.Changed.Subscribe(value => heard.Add($"{value}"));

        slider.Value = 3;
        // Rounds to 3, which is no change. After SetSilently(4), setting 4 is none either.
        slider.Value = 3.2f;
        slider.SetSilently(4);
        slider.Value = 4;
        // The middle of the slider gives 5. Both moves end beyond its right edge and are held at
        // 10, so the second is not told.
        Press(540, 1000);
        Move(5000, 1000);
        Move(6000, 1000);
        Release();
        toggle.Value = false;
        Click(10, 10);
        toggle.Value = true;
        Assert.Equal(["3", "5", "10", "True"], heard);
        Near(new Vector2(1080, 960), slider.Handle.Transform.ToScreen(Vector2.Zero));
    }

    [Fact]
    public void A_field_is_written_in_until_the_player_touches_something_else()
    {
        var field = new TextField { Label = new Label(), MostLetters = 6, Takes = letter => letter != ' ' }.Pinned(0, 1).Sized(500, 100);
        Page.Has(field.Has(field.Label));
        field.Changed.Subscribe(heard.Add);
        field.Finished.Subscribe(text => heard.Add($"done: {text}"));

        // Nothing is being written in yet, so this letter is lost.
        Host.Keys.Type("x");
        Click(100, 50);
        // The two spaces are refused, leaving Joan. The cursor goes back to between o and a, two
        // letters are deleted, and the third Backspace finds nothing before it.
        Write("Jo  an", Key.Left, Key.Left, Key.Backspace, Key.Backspace, Key.Backspace);
        // The thumb with its skin tone takes four chars, yet it counts and is deleted as one
        // letter; with ane it would otherwise be 7, over the limit of 6.
        Write("👍🏽", Key.End);
        Write("e", Key.Home, Key.Delete);
        Host.Display.Clipboard = "123456789";
        // Pasting at the start fills up what the limit leaves: 3 of the 9 digits fit before ane.
        Write("", Key.Control, Key.V);
        Click(100, 500);
        Write("lost");
        Assert.Equal(["Joan", "Jan", "an", "👍🏽an", "👍🏽ane", "ane", "123ane", "done: 123ane"], heard);
        Assert.Equal("123ane", field.Label.Text);

        void Write(string text, params Key[] keys)
        {
            // The text goes in before the keys, all within one frame.
            if (text != "") Host.Keys.Type(text);
            foreach (var key in keys) Host.Keys.Press(key);
            Host.Step();
        }
    }

    [Fact]
    public void A_dropdown_offers_its_options_above_everything()
    {
        var choice = new Dropdown
        {
            Label = new Label(),
            List = new Column { Stretches = true }.Pinned(0.5f, 1, up: -100).With(new FitsContent { Height = true }),
            MakeOption = text => new Button().Named(text).With(new Sizing { Height = 100 }),
            Options = ["low", "middle", "high"],
        }.Pinned(0, 1).Sized(300, 100);
        choice.List.Transform.ExtraSize = new Vector2(300, 0);
        // Both boxes come later and so lie above the dropdown; the second would catch the click on
        // the options if the open list did not rise above it.
        Page.Has(choice.Has(choice.Label, choice.List), new Box(0, 0, 1080, 1920) { ReceivesPointer = false }, new Box(0, 200, 300, 500));
        choice.Changed.Subscribe(number => heard.Add($"{number} {choice.Label.Text}"));

        Click(50, 50);
        // The list starts at 100 and each option is 100 high, so 350 falls on the third, number 2.
        // The label is already changed when Changed is told.
        Click(50, 350);
        Assert.Equal("2 high", Assert.Single(heard));
        Click(50, 50);
        // A click beside the list closes it without a choice and removes the options.
        Click(600, 350);
        Assert.False(choice.IsOpen);
        Assert.Empty(choice.List.Object.Children);
    }

    private sealed class Hearer : Component, IPressed, IReleased
    {
        public required List<string> Heard;
        public string Name = "first";

        public void Pressed(Finger finger) => Heard.Add($"{Name} down");
        public void Released(Finger finger) => Heard.Add($"{Name} up");
    }
}

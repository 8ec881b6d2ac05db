/*
 * Checks which control the arrows, Tab, Enter, Space, Escape and shortcut keys reach on a page of
 * buttons and inputs. A test places its controls, through AddButton or by hand, sends keys through
 * Press and compares the names in clicks or Focused with those it expects. Positions matter as
 * much as flags: they are page units with y growing downwards, and the distances between the boxes
 * decide where an arrow leads. Time matters too: Press runs one step per key, and longer calls of
 * Host.Step get past the wait after a new price appears or the span of a double press.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Tests.Canvas;

public sealed class KeyboardFocusTests : CanvasTest
{
    /// <summary>
    /// Keeps the names in the order of the clicks. xUnit creates a new instance for each test case,
    /// so the list starts empty.
    /// </summary>
    private readonly List<string> clicks = [];

    /// <summary>
    /// Null while no control has the focus, as after a mouse move.
    /// </summary>
    private string? Focused => Host.KeyboardFocus.Control?.Object.Name;

    /// <summary>
    /// The first arrow already moves away from the default button: Up goes straight to top left,
    /// while Down finds nothing it may reach and stays at play. Tab shows the default button first
    /// and then goes round: play, top left, top right, play.
    /// </summary>
    [Theory]
    [InlineData("", "play")]
    [InlineData("Down", "play")]
    [InlineData("Up", "top left")]
    [InlineData("Down Up", "top left")]
    [InlineData("Down Up Right", "top right")]
    [InlineData("Down Up Right Right", "top right")]
    [InlineData("Down Up Right Down", "play")]
    [InlineData("Tab Tab", "top left")]
    [InlineData("Tab Tab Tab Tab", "play")]
    public void Arrows_and_Tab_start_at_the_default_button_and_move_to_the_nearest_one(string keys, string pressed)
    {
        AddButton("top left", 0, 0);
        AddButton("top right", 700, 50);
        AddButton("play", 300, 900, isDefault: true);
        AddButton("covered", 300, 1500);
        // Added last, this box lies over the covered button: it spans y 1400 to 1800, the button y
        // 1500 to 1600. Without it, Down from play would have a target.
        Page.Has(new Box(200, 1400, 400, 400));

        Press([.. keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Key>), Key.Enter]);
        Assert.Equal([pressed], clicks);
    }

    [Fact]
    public void Enter_presses_nothing_by_chance_if_several_buttons_are_equally_important()
    {
        AddButton("first", 0, 300, isDefault: true);
        // With two default buttons Enter has no single candidate. It moves the focus to the upper
        // one, at y 100 although it was added later, and leaves the press to the next key.
        AddButton("second", 0, 100, isDefault: true);
        Press(Key.Enter);
        Assert.Empty(clicks);
        Assert.Equal("second", Focused);
        Press(Key.Space);
        Assert.Equal(["second"], clicks);
    }

    [Theory]
    [InlineData("", "cancel")]
    [InlineData("Tab", "cancel")]
    [InlineData("Up", "buy")]
    [InlineData("Down Up", "buy")]
    public void Enter_leads_on_without_a_payment_until_the_player_moves_the_focus_to_the_price(string keys, string pressed)
    {
        // RequiresFocus keeps Enter from pressing this default button unasked, so the cancel
        // button below it becomes the starting point. Up leads from there to buy; Down finds
        // nothing lower and stays, so Down Up ends at buy too.
        AddButton("buy", 300, 300, isDefault: true).RequiresFocus = true;
        AddButton("cancel", 300, 600).IsCancel = true;
        AddButton("help", 700, 600);
        Host.Step(30); // A price that has just appeared cannot be pressed.

        Press([.. keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Key>), Key.Enter]);
        Assert.Equal([pressed], clicks);
    }

    [Theory]
    [InlineData("", "continue")]
    [InlineData("Down", "card")]
    [InlineData("Down Down", "continue")]
    [InlineData("Tab Tab", "continue")]
    public void Enter_continues_on_a_screen_that_a_click_anywhere_closes_until_a_control_has_the_focus(string keys, string pressed)
    {
        var page = new Button();
        page.OnClick.Subscribe(_ => clicks.Add("continue"));
        // The button fills the whole page and so stands for a click anywhere. Down gives the card
        // the focus first, and a second Down or Tab leads on to the page button.
        Page.Has(new Box(0, 0, 1080, 1920).Has(page));
        AddButton("card", 300, 300);
        Press([.. keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Key>), Key.Enter]);
        Assert.Equal([pressed], clicks);
    }

    [Fact]
    public void Enter_ignores_a_toolbar_until_one_of_its_buttons_has_the_focus()
    {
        var bar = new Box(0, 0, 1080, 100);
        // The Toolbar component keeps pause from being chosen unasked: it is the sole button here,
        // and still two Enters leave it alone.
        Page.Has(bar.With(new Toolbar()));
        AddButton("pause", 0, 0, parent: bar);
        Press(Key.Enter, Key.Enter);
        Assert.Empty(clicks);
        Press(Key.Tab, Key.Enter);
        Assert.Equal(["pause"], clicks);
    }

    [Fact]
    public void Enter_presses_the_suggested_button_first_and_a_visible_focus_moves_there()
    {
        AddButton("play", 0, 900, isDefault: true);
        var (first, second) = (AddButton("first", 0, 100), AddButton("second", 0, 300));
        // The suggestion outranks the default button: while no focus is visible, Enter presses
        // first and not play.
        Host.KeyboardFocus.Suggested = first;
        Host.Step(30);
        Press(Key.Enter, Key.Tab, Key.Tab);
        Host.KeyboardFocus.Suggested = second;
        Press(Key.Enter);
        Assert.Equal(["first", "second"], clicks);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_dialog_shows_the_focus_at_once_and_returns_it_to_the_place_where_it_was_opened(bool replacesOpener)
    {
        AddButton("play", 0, 300, isDefault: true);
        var opener = AddButton("opener", 400, 900);
        // The first Tab shows the focus at play, the default button, and the second moves it to
        // opener.
        Press(Key.Tab, Key.Tab);
        var dialog = new Box(0, 0, 1080, 1920);
        Page.Has(dialog);
        // The price is the default of the dialog but requires the focus, so the dialog opens with
        // the focus on close instead, without any key press.
        AddButton("buy", 0, 500, isDefault: true, dialog).RequiresFocus = true;
        AddButton("close", 0, 0, parent: dialog).IsCancel = true;
        Host.Step(30);
        Assert.Equal("close", Focused);

        dialog.Object.SetActive(false);
        if (replacesOpener)
        {
            // The control that had the focus is gone before the focus can return to it. The new
            // button at the same position shows that the place counts, not just the object.
            opener.Object.DestroyNow();
            AddButton("new opener", 400, 900);
        }
        Host.Step(10);
        Assert.Equal(replacesOpener ? "new opener" : "opener", Focused);
    }

    /// <summary>
    /// A Tab inside the dialog makes the focus visible, so it is back at opener as soon as the
    /// dialog closes. Without one it takes a key afterwards, and the focus then starts at opener
    /// and not at first.
    /// </summary>
    [Theory]
    [InlineData(Key.Tab, null)]
    [InlineData(null, Key.Down)]
    public void The_focus_returns_to_a_control_that_opened_a_dialog_by_mouse(Key? keyInDialog, Key? keyAfterwards)
    {
        AddButton("first", 0, 0);
        AddButton("opener", 400, 900);
        Click(500, 950);
        var dialog = new Box(0, 0, 1080, 1920);
        Page.Has(dialog);
        AddButton("close", 0, 0, parent: dialog);
        Host.Step(30);
        if (keyInDialog is { } inner) Press(inner);
        dialog.Object.SetActive(false);
        Host.Step(10);
        if (keyAfterwards is { } outer) Press(outer);
        Assert.Equal("opener", Focused);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_second_press_of_a_double_press_does_not_pay_after_the_first_one_was_free(bool isByKey)
    {
        var button = AddButton("buy", 400, 900);
        button.OnClick.Subscribe(_ => button.RequiresFocus = true);
        // Once the button requires the focus, Enter would pass it over without one, so the
        // keyboard case focuses it beforehand.
        if (isByKey) Press(Key.Tab);
        // In round 1 the free press counts and its double is ignored, which makes 1 click. After
        // 60 quiet steps the next press counts as a deliberate one and its double is ignored
        // again, which makes 2.
        foreach (var expected in new[] { 1, 2 })
        {
            Host.Step(60);
            PressButton();
            PressButton();
            Assert.Equal(expected, clicks.Count);
        }

        void PressButton()
        {
            if (isByKey) Press(Key.Enter);
            else Click(500, 950);
        }
    }

    [Fact]
    public void Enter_presses_the_default_button_again_after_a_click_on_another_one()
    {
        AddButton("play", 0, 300, isDefault: true);
        AddButton("other", 400, 900);
        // The clicked button does not become the target of Enter, which still goes to the default
        // button.
        Click(500, 950);
        Host.Step(30);
        Press(Key.Enter);
        Host.Step(30);
        Press(Key.Enter);
        Assert.Equal(["other", "play", "play"], clicks);
    }

    [Fact]
    public void The_focus_moves_from_a_claimed_reward_to_the_next_one_and_at_last_to_the_close_button()
    {
        AddButton("close", 700, 0).IsCancel = true;
        for (var i = 0; i < 3; i++)
        {
            var reward = AddButton($"reward {i}", 0, 300 + i * 200, isDefault: true);
            // Some rewards stay usable, to show what was in them.
            var staysUsable = i == 1;
            // A claimed reward stops being a default, which lets the focus pass on. The lambda
            // captures staysUsable, which is new in each round; a captured i would be 3 by the
            // time of the click, because a for loop shares one variable.
            reward.OnClick.Subscribe(_ => (reward.IsDefault, reward.IsInteractable) = (false, staysUsable));
        }
        Press(Key.Down);
        for (var i = 0; i < 3; i++)
        {
            Press(Key.Enter);
            Host.Step(60);
        }
        // No arrow is needed between the presses, and reward 1 is not pressed twice although it
        // stays usable. With no default left, the focus ends at the cancel button.
        Assert.Equal(["reward 0", "reward 1", "reward 2"], clicks);
        Assert.Equal("close", Focused);
    }

    /// <summary>
    /// Once both rewards in the list are claimed, the chest outside is next. If the chest is gone
    /// too, the focus stays at reward 2, although that is disabled by then, and does not jump to
    /// close.
    /// </summary>
    [Theory]
    [InlineData("reward 2", "reward 0")] // A chest beside the list is nearer.
    [InlineData("reward 0", "reward 2")]
    [InlineData("reward 0,reward 2", "chest")]
    [InlineData("chest,reward 0,reward 2", "reward 2")]
    public void In_a_list_the_focus_moves_to_the_next_reward_or_stays_at_the_last_one(string claimed, string focused)
    {
        var content = new Box(0, 0, 300, 1000);
        // The view shows 250 of the 1000 units of content: reward 0 starts inside it, while reward
        // 2, at content y 600, lies below the visible part.
        Page.Has(new Box(0, 200, 300, 250).Has(new ScrollView().Has(content)));
        AddButton("close", 700, 0).IsCancel = true;
        AddButton("row", 0, 300, parent: content);
        foreach (var reward in new[]
        {
            AddButton("chest", 310, 400, isDefault: true),
            AddButton("reward 0", 0, 0, isDefault: true, content),
            AddButton("reward 2", 0, 600, isDefault: true, content),
        }) reward.OnClick.Subscribe(_ => (reward.IsDefault, reward.IsInteractable) = (false, false));
        Press(Key.Down);
        foreach (var name in claimed.Split(','))
        {
            Host.KeyboardFocus.MoveTo(Host.Scenes.FindAll<Button>().First(button => button.Object.Name == name));
            Press(Key.Enter);
            Host.Step(60);
        }
        Assert.Equal(claimed.Split(','), clicks);
        Assert.Equal(focused, Focused);
    }

    [Fact]
    public void Arrows_do_not_leave_a_dialog_or_an_open_dropdown()
    {
        var (dialog, list) = (new Box(0, 300, 1080, 900), new Box(0, 100, 300, 300));
        var dropdown = new Dropdown
        {
            Label = new Label(),
            List = list.With(new Column()),
            CreateOption = name => new Button().Named(name).With(new LayoutOverride { Width = 300, Height = 100 }),
            Options = ["low", "medium", "high"],
        };
        AddButton("counter", 300, 0);
        // The FocusScope holds the arrows: counter lies above the dialog, so Up from the dropdown
        // changes nothing. The list covers y 100 to 400 of the dialog and overlaps restore, at y
        // 250 to 350.
        Page.Has(dialog.With(new FocusScope()).Has(new Box(0, 0, 300, 100).Has(dropdown, list)));
        AddButton("restore", 0, 250, parent: dialog);
        Host.Step();
        Host.KeyboardFocus.MoveTo(dropdown);
        Press(Key.Up);
        Assert.Equal(dropdown, Host.KeyboardFocus.Control);

        Press(Key.Enter);
        Assert.Equal("low", Focused);
        // Two presses lead from low to high. The third meets the end of the list and must not lead
        // out to restore.
        Press(Key.Down, Key.Down, Key.Down);
        Assert.Equal("high", Focused);
        Press(Key.Up);
        Assert.Equal("medium", Focused);
        Host.Step(30); // The Enter that opened the list is no half of a double click.
        Press(Key.Enter);
        Assert.Equal((1, dropdown), (dropdown.Value, Host.KeyboardFocus.Control));

        // Without options there is nothing to choose, so Enter must leave the list closed.
        dropdown.Options = [];
        Host.Step(30);
        Press(Key.Enter);
        Assert.False(list.IsActive);
    }

    [Fact]
    public void Without_a_default_button_the_focus_starts_at_the_selected_tab()
    {
        AddButton("first", 0, 0);
        AddButton("second", 400, 100).IsSelected = true;
        Press(Key.Down);
        Assert.Equal("second", Focused);
    }

    [Fact]
    public void Arrows_do_not_select_a_price_that_has_appeared_since_the_last_pause()
    {
        AddButton("play", 0, 300, isDefault: true);
        Press(Key.Down);
        AddButton("buy", 0, 500).RequiresFocus = true;
        // A round takes 13 steps, so the fifth Down comes 52 steps after the price appeared and
        // still does not reach it: a key press starts the wait anew. After the loop, 12 and 30
        // steps without a key are enough.
        for (var i = 0; i < 5; i++)
        {
            Press(Key.Down);
            Assert.Equal("play", Focused);
            Host.Step(12);
        }
        Host.Step(30);
        Press(Key.Down);
        Assert.Equal("buy", Focused);
    }

    /// <summary>
    /// Play and mode differ by 10 units in y and still count as one row: Left leads from one to the
    /// other, and Up passes mode over. Up takes the next row, locked card at y 900, although card
    /// at y 300 is closer to the column of play.
    /// </summary>
    [Theory]
    [InlineData("Up", "locked card")]
    [InlineData("Left", "mode")]
    [InlineData("Left Left", "locked mode")]
    [InlineData("Up Up", "card")]
    [InlineData("Up Up Up", "tab")]
    [InlineData("Up Up Up Down", "card")]
    public void Arrows_lead_to_the_next_row_or_along_the_current_one(string keys, string focused)
    {
        AddButton("tab", 300, 0);
        AddButton("card", 760, 300);
        AddButton("locked card", 300, 900);
        var locked = AddButton("locked mode", 0, 1490);
        (locked.IsInteractable, locked.CanHaveFocusWhileDisabled) = (false, true);
        AddButton("mode", 350, 1490);
        AddButton("play", 700, 1500, isDefault: true);
        // The leading Down shows the focus at play, which has nothing below it, so the keys of the
        // case start there.
        Press([Key.Down, .. keys.Split(' ').Select(Enum.Parse<Key>)]);
        Assert.Equal(focused, Focused);
    }

    /// <summary>
    /// From help, Up passes over unit, 80 units higher but in another column, and takes edit, 400
    /// units higher in its own. This is a preference and no barrier: unit has nothing below it in
    /// its column, so Down leads to help.
    /// </summary>
    [Theory]
    [InlineData("help", "Up", "edit")]
    [InlineData("unit", "Down", "help")]
    [InlineData("unit", "Left", "help")]
    public void Up_and_down_prefer_the_own_column(string start, string key, string focused)
    {
        AddButton("edit", 300, 0);
        AddButton("help", 300, 400, isDefault: start == "help");
        AddButton("unit", 700, 320, isDefault: start == "unit");
        Press(Key.Tab, Enum.Parse<Key>(key));
        Assert.Equal(focused, Focused);
    }

    [Fact]
    public void Left_and_right_prefer_the_own_row_to_a_nearer_one()
    {
        AddButton("squad card", 0, 300, isDefault: true);
        // Filter is nearer but spans y 180 to 280, above the row of squad card at 300 to 400. Card
        // begins 480 units to the right of that button, but at y 330 it shares the row.
        AddButton("filter", 250, 180);
        AddButton("card", 780, 330);
        Press(Key.Right);
        Assert.Equal("card", Focused);
    }

    [Fact]
    public void Enter_continues_a_screen_that_a_click_anywhere_would_continue()
    {
        var skip = new Button();
        skip.OnClick.Subscribe(_ => clicks.Add("skip"));
        Page.Has(skip);
        AddButton("card", 400, 900);
        for (var i = 0; i < 2; i++)
        {
            Host.Step(30);
            Press(Key.Enter);
        }
        Press(Key.Down, Key.Enter);
        Assert.Equal(["skip", "skip", "card"], clicks);
    }

    [Fact]
    public void The_mouse_hides_the_focus_and_a_held_key_presses_once()
    {
        var button = AddButton("button", 0, 0);
        Press(Key.Down);
        Assert.Equal(ControlState.Hovered, button.State);
        Move(900, 900);
        Assert.Null(Focused);
        Assert.Equal(ControlState.Normal, button.State);

        // Three presses without a release act like the repeats of a held key and must give one
        // click. Enter finds the sole button although the focus is hidden.
        for (var i = 0; i < 3; i++) Host.Keys.Press(Key.Enter);
        Host.Step();
        Assert.Equal(["button"], clicks);
    }

    [Fact]
    public void A_shortcut_key_presses_its_button_only_while_the_pointer_could()
    {
        AddButton("ability", 0, 0).ShortcutKey = Key.Digit1;
        AddButton("play", 0, 500, isDefault: true);
        Press(Key.Digit1);
        var dialog = new Box(0, 0, 1080, 1920);
        // The empty dialog covers the page, so neither the shortcut nor Enter may reach the
        // buttons beneath it.
        Page.Has(dialog);
        Press(Key.Digit1, Key.Enter);
        Assert.Equal(["ability"], clicks);

        AddButton("close", 0, 0, parent: dialog);
        Host.Step(30); // A click just before the button appeared would count as the first half of a double click.
        Press(Key.Enter);
        Assert.Equal(["ability", "close"], clicks);
    }

    [Fact]
    public void Arrows_scroll_a_list_to_its_end_before_they_leave_it()
    {
        var content = new Box(0, 0, 300, 1000);
        Page.Has(new Box(0, 100, 300, 250).Has(new ScrollView().Has(content)));
        for (var i = 0; i < 10; i++) AddButton($"row {i}", 0, i * 100, parent: content);
        AddButton("below", 0, 400);

        // The first press gives row 0 the focus and nine more lead to row 9, so none is left over
        // to reach the button below the list.
        Press([.. Enumerable.Repeat(Key.Down, 10)]);
        Assert.Equal("row 9", Focused);
        Press(Key.Enter, Key.Down, Key.Enter);
        Assert.Equal(["row 9", "below"], clicks);
    }

    /// <summary>
    /// Card 2 is alone in its row, so Right stays there and does not go up to card 1. From the bar,
    /// Down enters at card 1, the default, although card 0 lies almost straight below.
    /// </summary>
    [Theory]
    [InlineData("squad", Key.Up, "bar")]
    [InlineData("squad", Key.Down, "squad")]
    [InlineData("squad", Key.Right, "card 3")]
    [InlineData("card 1", Key.Right, "card 1")]
    [InlineData("card 2", Key.Right, "card 2")]
    [InlineData("card 2", Key.Up, "card 0")]
    [InlineData("card 3", Key.Left, "squad")]
    [InlineData("bar", Key.Down, "card 1")]
    [InlineData("bar", Key.Left, "bar")]
    public void Arrows_stay_in_the_row_of_a_list_and_enter_it_from_above_at_a_reward(string start, Key key, string focused)
    {
        var (bar, content) = (new Box(0, 0, 1080, 100), new Box(0, 0, 700, 700));
        // The list starts at 380, 150 on the page, which puts card 3 at y 600, level with squad.
        // That is why Right and Left lead between these two.
        Page.Has(bar.With(new Toolbar()), new Box(380, 150, 700, 700).Has(new ScrollView().Has(content)));
        AddButton("bar", 400, 0, parent: bar);
        AddButton("settings", 780, 0, parent: bar);
        AddButton("squad", 0, 600);
        AddButton("card 0", 0, 0, parent: content);
        AddButton("card 1", 350, 0, isDefault: true, parent: content);
        AddButton("card 2", 0, 200, parent: content);
        AddButton("card 3", 0, 450, parent: content);
        Host.Step();
        Host.KeyboardFocus.MoveTo(Host.Scenes.FindAll<Button>().First(button => button.Object.Name == start));
        Press(key);
        Assert.Equal(focused, Focused);
    }

    [Fact]
    public void Down_enters_a_row_of_prices_at_the_one_that_is_marked_as_first()
    {
        var content = new Box(0, 0, 1080, 700);
        Page.Has(new Box(0, 150, 1080, 700).Has(new ScrollView().Has(content)));
        AddButton("tab", 380, 0);
        // Price is the default and lies straight below the tab at x 380, so both column and
        // default speak for it. IsFirstInRow outranks them.
        var free = AddButton("free", 0, 0, parent: content);
        (free.IsFirstInRow, free.RequiresFocus) = (true, true);
        AddButton("price", 380, 0, isDefault: true, parent: content);
        Host.Step(30); // An ad that has just appeared cannot have the focus.
        Host.KeyboardFocus.MoveTo(Host.Scenes.FindAll<Button>().First(button => button.Object.Name == "tab"));
        Press(Key.Down);
        Assert.Equal("free", Focused);
    }

    [Fact]
    public void Inputs_take_the_keys_that_they_need()
    {
        var text = new Label();
        var slider = new Slider { Value = 0.5f };
        var field = new TextField { Label = text };
        var toggle = new Toggle();
        Page.Has(new Box(0, 0, 300, 100).Has(slider), new Box(0, 200, 300, 100).Has(field),
            new Box(0, 400, 300, 100).Has(toggle));
        var escapes = 0;
        Host.Keys.Back.Subscribe(_ => escapes++);

        // Down focuses the slider; the two Rights then change its value by 0.05 each, from 0.5 to
        // 0.6, and do not move the focus.
        Press(Key.Down, Key.Right, Key.Right, Key.Enter);
        Assert.Equal(0.6f, slider.Value, 0.001f);
        // Enter starts the editing. Left and Space then belong to the field, and the Space key
        // adds no character, because text arrives through Type. Escape ends the editing without
        // raising Back, hence 0 escapes.
        Press(Key.Down, Key.Enter);
        Host.Keys.Type("a b");
        Press(Key.Left, Key.Space, Key.Escape);
        Assert.Equal(("a b", false, 0), (field.Value, field.IsFocused, escapes));
        // Tab leaves the field during editing and reaches the toggle, which Space turns on. There
        // is no editing to end there, so this Escape counts as Back.
        Press(Key.Enter, Key.Tab, Key.Space, Key.Escape);
        Assert.Equal((true, 1), (toggle.Value, escapes));
    }

    [Fact]
    public void Tab_continues_in_the_next_text_field()
    {
        var (first, second) = (new TextField { Label = new Label() }, new TextField { Label = new Label() });
        Page.Has(new Box(0, 0, 300, 100).Has(first), new Box(0, 200, 300, 100).Has(second));
        Host.Step();
        first.Focus();
        Host.Keys.Type("one");
        // Tab must open the second field for typing at once, without an Enter, or the next text
        // would be lost.
        Press(Key.Tab);
        Host.Keys.Type("two");
        Host.Step();
        Assert.Equal(("one", "two"), (first.Value, second.Value));
    }

    /// <summary>
    /// Releases a key before the step that handles it, so that each key has a step of its own and
    /// does not count as held.
    /// </summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Host.Keys.Press(key);
            Host.Keys.Release(key);
            Host.Step();
        }
    }

    /// <summary>
    /// Wraps the button in a box of 300 by 100 units, placed relative to the parent, or to the page
    /// if that is null. The name serves both as the object name that Focused reads and as the entry
    /// in clicks.
    /// </summary>
    private Button AddButton(string name, float x, float y, bool isDefault = false, Component? parent = null)
    {
        var button = new Button { IsDefault = isDefault }.Named(name);
        button.OnClick.Subscribe(_ => clicks.Add(name));
        (parent ?? Page).Has(new Box(x, y, 300, 100).Has(button));
        return button;
    }
}

/*
 * Checks the ready-made controls of the kit: their sizes, the columns of dialogs, and looks that
 * depend on state. Most tests build controls, put them on a new canvas with Show, which also runs
 * one step, and then read the layout or the state. Looks are compared as text that Describe makes
 * from the active graphics. Tests that change something after Show must step the host again if the
 * change only takes effect in a step.
 */
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

public sealed class UiKitTests : GameTest
{
    [Fact]
    public void Patterns_take_the_size_of_their_place_and_otherwise_keep_their_default()
    {
        // Factories are used instead of controls because each pattern is needed three times, in
        // three different places.
        Func<Control>[] patterns =
        [
            () => Counter("Coin", "1"), () => Shortcut(Blue, "Coin", "A"), () => UnitCard(Rare, "Coin", "A", "1"),
            () => MainButton("A"), () => RewardCard(Rare, "Coin", "1"), () => Tabs(Tab("A"), Tab("B")),
        ];
        foreach (var create in patterns)
        {
            var resized = create().At(Top(100).Sized(333, 222));
            var moved = create().At(Top(100));
            var inColumn = create();
            // The default is read before Show, so the column cannot have influenced the value that
            // is compared later.
            var defaultSize = inColumn.Size;
            Show(resized, moved, Column(inColumn));

            Assert.Equal(new Vector2(333, 222), resized.Size);
            Assert.Equal(defaultSize, moved.Size);
            Assert.Equal(defaultSize, inColumn.Size);
        }
    }

    [Fact]
    public void Dialog_height_follows_its_content()
    {
        var extra = Group(Box(ContentWidth, 300));
        Show(Dialog(Blue, "A", CloseButton(), extra, MainButton("B")));
        // The frame is reached through the parent of a part, so this works only after the dialog
        // has taken the part in.
        var frame = (RectTransform)extra.Object.Parent!.Transform;
        var before = frame.Size;

        extra.Object.SetActive(false);
        Host.Step();

        Assert.Equal(before.X, frame.Size.X);
        // The frame loses the 300 of the hidden part and at most 40 more, which leaves room for
        // the spacing that disappears with it.
        Assert.InRange(before.Y - frame.Size.Y, 300, 340);
    }

    [Fact]
    public void Dialog_continues_in_a_second_column_of_a_wide_window_and_returns_to_one()
    {
        Control[] parts = [Part(400), SectionTitle(Blue, "A", ContentWidth), Part(400), Part(300)];
        Control[] withLargePart = [Part(300), SectionTitle(Blue, "A", ContentWidth), Part(700).InOwnColumn(), Part(200)];
        Show(Dialog(Blue, "A", null, parts), Dialog(Blue, "B", null, withLargePart));
        var (narrow, narrowSecond) = (Positions(parts), Positions(withLargePart));
        Assert.Single(narrow.Select(position => position.X).Distinct());

        Host.Display.Resize(1366, 768);
        Host.Step(2);
        // The title does not stay behind at the foot of the first column but stands in the second
        // together with the part that follows it.
        Assert.Equal([0, 1, 1, 1], Columns(parts));
        // The part of 700 takes the second column with its title, and the last part of 200 goes
        // back to the first column below the part of 300.
        Assert.Equal([0, 1, 1, 0], Columns(withLargePart));

        Host.Display.Resize(1080, 1920);
        Host.Step(2);
        // Exact equality with the first positions shows that the wide layout leaves nothing
        // behind.
        Assert.Equal(narrow, Positions(parts));
        Assert.Equal(narrowSecond, Positions(withLargePart));

        static Control Part(float height) => Group(Box(ContentWidth, height));
        static Vector2[] Positions(Control[] parts) => [.. parts.Select(part => part.Transform.AnchoredPosition)];
        // An X beyond one content width counts as the second column, so this reading holds for at
        // most two columns.
        static int[] Columns(Control[] parts) =>
            [.. parts.Select(part => part.Transform.AnchoredPosition.X > ContentWidth ? 1 : 0)];
    }

    [Fact]
    public void Part_that_appears_later_in_a_wide_dialog_stands_in_its_column()
    {
        var (late, below) = (Group(Box(300, 36)), Group(Box(300, 500)));
        // The late part is inactive while the wide layout is made, so its column has to be right
        // without its having taken any space.
        Show(Dialog(Blue, "A", null, Group(Box(ContentWidth, 800)), late.Inactive(), below));
        Host.Display.Resize(1366, 768);
        Host.Step(2);

        late.Object.SetActive(true);
        Host.Step(2);
        Assert.Equal(below.Transform.AnchoredPosition.X, late.Transform.AnchoredPosition.X);
    }

    [Fact]
    public void Reward_card_returns_to_the_same_look_after_every_other_state()
    {
        var card = RewardCard(Rare, "Coin", "1");
        Show(card);
        var states = Enum.GetValues<RewardState>();
        // The list must be filled here: reading a look changes the state of the card, and a lazy
        // query would run again at each comparison.
        var looks = states.Select(LookIn).ToList();

        Assert.Distinct(looks);
        // The states are visited from last to first and the results turned round again, so most
        // states are reached from a different neighbour than in the first pass.
        Assert.Equal(looks, states.Reverse().Select(LookIn).Reverse());

        // The backward pass ended in the first state, so only the background can make the look
        // differ from the first one.
        card.Background = Epic;
        Assert.NotEqual(looks[0], Describe(card));

        string LookIn(RewardState state) => Describe(card.InState(state));
    }

    [Fact]
    public void Parts_follow_the_nearest_view_also_when_added_later_or_inactive()
    {
        // The inner part belongs to the inner row, whose state is never changed, so it stays
        // hidden when the outer row is done.
        var (outerPart, innerPart) = (Text().VisibleIn(RowState.Done), Text().VisibleIn(RowState.Done));
        var row = ListRow(outerPart, ListRow(innerPart));
        Show(row);
        Assert.False(outerPart.IsActive);

        row.Object.SetActive(false);
        // State and part both change while the row is inactive, so the parts must be right once it
        // is active again.
        row.State = RowState.Done;
        var latePart = Text().HiddenIn(RowState.Done);
        row.Has(latePart).Object.SetActive(true);

        Assert.Equal([true, false, false], [outerPart.IsActive, innerPart.IsActive, latePart.IsActive]);
    }

    [Fact]
    public void Clicking_a_tab_selects_only_that_tab()
    {
        var bar = Tabs(Tab("A"), Tab("B"), Tab("C")).Selecting(2);
        Show(bar);
        Assert.Equal([TabState.Normal, TabState.Normal, TabState.Selected], bar.Tabs.Select(tab => tab.State));

        Host.Pointers.Press(0, bar.Tabs[0].Transform.ToScreen(Vector2.Zero));
        Host.Pointers.Release(0);
        Host.Step();

        Assert.Equal(0, bar.Selected.Value);
        Assert.Equal([TabState.Selected, TabState.Normal, TabState.Normal], bar.Tabs.Select(tab => tab.State));
    }

    [Fact]
    public void Button_has_distinct_hover_and_disabled_looks_and_recovers_from_both()
    {
        var button = Button(Green, "A", "Coin");
        Show(button);
        var normal = Describe(button);

        var hovered = After(() => Host.Pointers.Move(0, button.Transform.ToScreen(Vector2.Zero)));
        var disabled = After(() => button.IsInteractable = false);

        Assert.Distinct([normal, hovered, disabled]);
        // The pointer still rests on the button, so enabling it must bring back the hovered look;
        // the normal one returns only after the pointer leaves.
        Assert.Equal(hovered, After(() => button.IsInteractable = true));
        Assert.Equal(normal, After(() => Host.Pointers.Move(0, Vector2.One)));

        string After(Action change)
        {
            change();
            Host.Step();
            return Describe(button);
        }
    }

    [Fact]
    public void Long_button_label_shrinks_and_keeps_a_margin()
    {
        var label = Text("A MUCH LONGER LABEL");
        var button = Button(Green, label);
        Show(button);

        // The lower bound of 1 rules out a label that collapsed to nothing, and the 40 is the
        // margin of both sides together.
        Assert.InRange(label.Size.X, 1, button.Size.X - 40);
        Assert.InRange(label.DrawnFontSize, MinFontSize, label.FontSize - 1);
    }

    [Fact]
    public void Pictures_are_cached_by_name_and_size_and_do_not_replace_a_sprite_set_from_code()
    {
        Image[] images = [Art("Coin"), Art("Coin"), Art("Coin", Box(200, 200)), Art("Diamond"), Art("Coin")];
        // The sprite is set before the image is shown, so loading the picture by name must not
        // overwrite it.
        images[4].Sprite = Gold;
        Show(images);

        Assert.NotNull(images[0].Sprite);
        Assert.Same(images[0].Sprite, images[1].Sprite);
        Assert.NotSame(images[0].Sprite, images[2].Sprite);
        Assert.NotSame(images[0].Sprite, images[3].Sprite);
        Assert.Same(Gold, images[4].Sprite);
    }

    /// <summary>
    /// 1 of 4 gives 0.25, 24 of 20 is capped at 1 instead of 1.2, and a goal of 0 counts as full.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 0.25f)]
    [InlineData(24, 20, 1)]
    [InlineData(0, 0, 1)]
    public void Progress_bar_fill_stays_in_range(int current, int goal, float fill) =>
        Assert.Equal(fill, ProgressBar(Green).Set(current, goal).Value);

    private void Show(params ReadOnlySpan<Component> controls)
    {
        // Each call adds another canvas to the active scene, and earlier ones remain, as in the
        // loop over the patterns.
        Host.Scenes.Active.Add(new CanvasRoot().Has(controls));
        Host.Step();
    }

    // Lists the sprite, colour and greyscale of every active graphic.
    private static string Describe(Control control) =>
        string.Join("\n", control.Object.FindAllInChildren<Graphic>().Select(graphic =>
    {
        // Graphics that are not images have no sprite and leave its place empty, and a graphic
        // without a material counts as not desaturated.
        var sprite = (graphic as Image)?.Sprite;
        return $"{sprite} {(sprite as Plate)?.Top} {graphic.Color} {graphic.Material?[Tint.DesaturationKey] ?? 0}";
    }));
}

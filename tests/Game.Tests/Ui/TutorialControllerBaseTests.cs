/*
 * Checks which buttons stay reachable while a tutorial's back covers a screen, and where tutorial
 * text is placed. The first test raises one button with its own sorting canvas and raycaster, then
 * takes these away one by one and watches the button become covered. Destroying the back uncovers
 * everything again.
 */
using Skirmish.Game.Tests.Ui.Toolkit;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

public sealed class TutorialControllerBaseTests : ToolkitTest
{
    /// <summary>
    /// The two orders show that the result does not depend on the draw order of the screen itself.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void Only_raised_and_invisible_buttons_can_be_pressed_through_the_back(int screenOrder)
    {
        var (raised, covered) = (new Button().At(Top(0).Sized(100, 100)), new Button().At(Bottom(0).Sized(100, 100)));
        var screen = Show(new Control().At(Stretch()).With(new DrawOrder { Order = screenOrder }).Has(raised, covered));
        var tutorial = new TutorialControllerBase();

        var back = tutorial.CreateTutorialBack(screen);
        var (order, raycaster) = tutorial.AddInteractableSortingCanvas(raised.Object);
        var invisible = tutorial.CreateInvisibleButton(screen, new Vector3(0, 300, 0), new Vector2(150), new Vector2(0.5f));
        Assert.Equal((true, false, true), (raised.IsUncovered, covered.IsUncovered, invisible.IsUncovered));
        Assert.Equal(1.4f, back.Size.Y / screen.Size.Y, 0.001f);

        tutorial.RemoveGraphicRaycaster(raycaster);
        Assert.False(raised.IsUncovered);
        tutorial.RemoveSortingCanvas(order);
        Host.Step();
        Assert.False(raised.IsUncovered);
        // A sorting canvas without a raycaster is not enough: a hit at the centre of the button
        // still lands on the back.
        order = tutorial.AddSortingCanvas(raised.Object, 21);
        Assert.Same(back.Object, Host.Canvases.HitTestAt(raised.Transform.ToScreen(Vector2.Zero)));
        tutorial.RemoveSortingCanvas(order);
        back.Object.DestroyNow();
        Assert.True(raised.IsUncovered && covered.IsUncovered);
    }

    [Fact]
    public void Text_is_placed_from_the_lower_left_corner()
    {
        var screen = Show(new Control().At(Stretch()));
        var text = new TutorialControllerBase().CreateTutorialText(screen, new Vector3(540, 800, 99), new Vector2(400, 100));
        // The screen is 1080 by 1920, so (540, 800) minus its half (540, 960) gives the local
        // position (0, -160).
        Assert.Equal((new Vector2(400, 100), new Vector2(540, 800) - screen.Size / 2),
            (text.Size, new Vector2(text.Transform.LocalPosition.X, text.Transform.LocalPosition.Y)));
    }
}

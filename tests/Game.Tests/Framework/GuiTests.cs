/*
 * Checks immediate-mode drawing through a host with a headless display of 400 by 300 pixels. Each
 * test hands delegates wrapped in Drawer to the one renderer behaviour, then steps the host so
 * that they run. Results are read back as click counts, hit tests or pixels of a rendered bitmap.
 */
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Device;
using Skirmish.Framework.Tools;

namespace Skirmish.Game.Tests.Framework;

public sealed class GuiTests : IDisposable
{
    private readonly Host host = new(new HostOptions { OpenDisplay = () => new HeadlessDisplay(400, 300) });
    private readonly GuiRendererBehaviour renderer;

    public GuiTests() => renderer = host.Scenes.Active.Add(new GuiRendererBehaviour());

    public void Dispose() => host.Dispose();

    [Fact]
    public void Transparent_button_reports_a_click_once_and_only_while_it_is_drawn()
    {
        var isDrawn = true;
        var clicks = 0;
        renderer.AddRenderer(new Drawer(gui =>
        {
            // Alpha 0 hides the button, yet it still has to take clicks.
            gui.Color = Color.White.WithAlpha(0);
            if (isDrawn && gui.Button(new(0, 0, 50, 30))) clicks++;
        }));
        Click(45, 25);
        // x = 55 lies beyond the button's width of 50, so this click must not count.
        Click(55, 25);
        isDrawn = false;
        Click(45, 25);
        Assert.Equal(1, clicks);
        Assert.Null(host.Canvases.HitTestAt(new Vector2(45, 25)));
    }

    [Fact]
    public void Label_is_painted_in_its_area_even_if_an_earlier_drawer_throws()
    {
        host.Log.PrintToConsole = false;
        renderer.AddRenderer(new Drawer(_ => throw new InvalidOperationException()));
        renderer.AddRenderer(new Drawer(gui => gui.Label(new(10, 100, 350, 300), "<color=red>H</color>", fontSize: 40)));
        host.Step();

        using var picture = CanvasPainter.RenderToBitmap(Color.Black);
        // Index i walks the picture row by row: 40010 becomes x = 10, y = 100, the label's corner.
        var redPixels = Enumerable.Range(0, 400 * 300).Select(i => (X: i % 400, Y: i / 400))
            .Where(pixel => picture.GetPixel(pixel.X, pixel.Y) is { Red: > 200, Green: 0 }).ToArray();
        Assert.NotEmpty(redPixels);
        Assert.All(redPixels, pixel => Assert.True(pixel is { X: >= 10 and < 50, Y: >= 100 and < 150 }));
        // The point lies inside the label's area, but a label must not catch the pointer.
        Assert.Null(host.Canvases.HitTestAt(new Vector2(20, 120)));
    }

    private void Click(float x, float y)
    {
        host.Step();
        host.Pointers.Press(0, new Vector2(x, y));
        host.Pointers.Release(0);
        host.Step(2);
    }

    private sealed class Drawer(Action<Gui> render) : IGuiDrawer
    {
        public void Render() => render(Gui.Current);
    }
}

using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests;

/// A page in a window of its own size, where one unit is one pixel, and a finger for it.
public abstract class PageTest : IDisposable
{
    private readonly HeadlessDisplay display = new(1080, 1920);

    protected PageTest()
    {
        Host = new Host(new HostOptions { OpenDisplay = () => display });
        Page = Host.Scenes.Active.Add(new CanvasRoot());
    }

    protected Host Host { get; }
    protected CanvasRoot Page { get; }

    public void Dispose() => Host.Dispose();

    protected void Resize(int width, int height)
    {
        display.Resize(width, height);
        Host.Step();
    }

    protected void Press(float x, float y, int finger = 0)
    {
        Host.Pointers.Press(finger, new Vector2(x, y));
        Host.Step();
    }

    protected void Move(float x, float y, int finger = 0)
    {
        Host.Pointers.Move(finger, new Vector2(x, y));
        Host.Step();
    }

    protected void Release(int finger = 0)
    {
        Host.Pointers.Release(finger);
        Host.Step();
    }

    protected void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    protected static void Near(Vector2 expected, Vector2 actual, float within = 0.01f) =>
        Assert.True(Vector2.Distance(expected, actual) < within, $"{expected} is not {actual}");
}

/// A plain coloured rectangle that stops fingers.
internal sealed class Box : Graphic
{
    private readonly SKPaint paint = new();

    /// The rectangle in pixels of a page that fills the window, from its upper left corner.
    public Box(float x = 0, float y = 0, float width = 100, float height = 100)
    {
        ReceivesPointer = true;
        Transform.AnchorMin = Transform.AnchorMax = Transform.Pivot = new Vector2(0, 1);
        Transform.AnchoredPosition = new Vector2(x, -y);
        Transform.Size = new Vector2(width, height);
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        paint.Color = Color;
        canvas.DrawRect(0, 0, Size.X, Size.Y, paint);
    }
}

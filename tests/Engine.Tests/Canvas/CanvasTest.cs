/*
 * Gives canvas tests a host with a fixed-size headless display, one CanvasRoot page and helpers
 * that script the pointer. Each input helper changes the pointer and then steps one frame, so a
 * test can assert right after the call. Box serves as a visible target for those pointers.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Canvas;

/// <summary>Provides a canvas in a headless window where one page unit is one pixel, and scripted pointer input.</summary>
public abstract class CanvasTest : IDisposable
{
    private readonly HeadlessDisplay display = new(1080, 1920);

    protected CanvasTest()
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
        // The step lets the host work with the new size before the test asserts.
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
        // Press and release fall into two separate frames.
        Press(x, y);
        Release();
    }

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = 0.01f) =>
        Assert.True(Vector2.Distance(expected, actual) < tolerance, $"Expected {expected}, got {actual}");
}

/// <summary>A solid rectangle that receives pointer input.</summary>
internal sealed class Box : Graphic
{
    private readonly SKPaint paint = new();

    /// <summary>Coordinates are page units from the parent's top left corner, y down.</summary>
    public Box(float x = 0, float y = 0, float width = 100, float height = 100)
    {
        // Switched on here so that pointer tests can hit the box.
        ReceivesPointer = true;
        // The canvas has y pointing up, so (0, 1) is the top left corner; y is negated below to
        // let callers count downward.
        Transform.AnchorMin = Transform.AnchorMax = Transform.Pivot = new Vector2(0, 1);
        Transform.AnchoredPosition = new Vector2(x, -y);
        Transform.Size = new Vector2(width, height);
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        paint.Color = Color;
        // Painting starts at the box's own top left corner, so its position is not added.
        canvas.DrawRect(0, 0, Size.X, Size.Y, paint);
    }
}

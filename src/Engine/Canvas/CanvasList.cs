namespace Skirmish.Engine.Canvas;

/// All canvases, laid out and drawn by their order.
public sealed class CanvasList
{
    internal void Layout() { }
    internal void Draw() { }
}

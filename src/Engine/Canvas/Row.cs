namespace Skirmish.Engine.Canvas;

/// Parts side by side.
public sealed class Row : Line
{
    protected override Axis Direction => Axis.Horizontal;
}

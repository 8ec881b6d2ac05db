namespace Skirmish.Engine.Canvas;

/// Parts below each other.
public sealed class Column : Line
{
    protected override Axis Direction => Axis.Vertical;
}

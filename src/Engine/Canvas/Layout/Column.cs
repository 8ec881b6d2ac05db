namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Lays out its children from top to bottom.</summary>
public sealed class Column : LinearLayout
{
    protected override Axis Direction => Axis.Vertical;
}

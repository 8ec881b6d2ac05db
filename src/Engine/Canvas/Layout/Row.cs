namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Lays out its children from left to right.</summary>
public sealed class Row : LinearLayout
{
    protected override Axis Direction => Axis.Horizontal;
}

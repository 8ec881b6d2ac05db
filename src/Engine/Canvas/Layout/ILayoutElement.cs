namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Reports a control's minimum, preferred and flexible size to layouts.</summary>
public interface ILayoutElement
{
    /// <summary>If several components of a control set the same value, the one with the highest priority wins.</summary>
    int Priority => 0;

    /// <summary>Layouts measure widths first, so the width is final when the height is measured.</summary>
    LayoutSize GetLayoutSize(Axis axis);
}

namespace Skirmish.Engine.Canvas.Text;

/// <summary>A text outline. Width and downward offset are fractions of the font size; the offset acts as a drop shadow.</summary>
public sealed record TextOutline(Color Color, float Width = 1 / 7f, float OffsetY = 0.04f)
{
    public static readonly TextOutline Dark = new(Color.Hex("#161E34"));
}

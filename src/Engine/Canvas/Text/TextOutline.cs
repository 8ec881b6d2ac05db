namespace Skirmish.Engine.Canvas.Text;

/// A line around letters, its measures parts of the text's size. It hangs a little low, which gives the letters weight.
public sealed record TextOutline(Color Color, float Width = 1 / 7f, float Drop = 0.04f)
{
    public static readonly TextOutline Dark = new(Color.Hex("#161E34"));
}

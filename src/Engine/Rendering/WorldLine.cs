using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// A line through points of the world: whole, dashed or dotted.
public sealed class WorldLine : WorldEffect
{
    /// The line is cut into at least that many pieces, so that long ones show all colours too.
    private const int Pieces = 16;

    private readonly List<Vector3> points = [], pieces = [];

    /// In world space, whatever object the line is on.
    public IReadOnlyList<Vector3> Points => points;

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    /// From the first point to the last.
    public Gradient Colors { get; set; } = Color.White;

    /// The length of a dash: one no longer than the line is wide is a round dot.
    public float Dash { get; set; }

    /// The room between dashes; without any, the line is whole.
    public float Gap { get; set; }

    /// How far the dashes have wandered on.
    public float Offset { get; set; }

    public float Width
    {
        set => StartWidth = EndWidth = value;
    }

    public void SetPoints(params ReadOnlySpan<Vector3> through)
    {
        points.Clear();
        points.AddRange(through);
        pieces.Clear();
        if (points.Count == 0) return;
        var longest = Ribbon.Length(through) / Pieces;
        pieces.Add(points[0]);
        for (var i = 1; i < points.Count; i++)
        {
            var count = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(points[i - 1], points[i]) / longest));
            for (var piece = 1; piece <= count; piece++) pieces.Add(Vector3.Lerp(points[i - 1], points[i], piece / (float)count));
        }
    }

    internal override void Draw(EffectList into, in Eye eye)
    {
        into.Begin(0, IsOnTop);
        Ribbon.Draw(into, eye, CollectionsMarshal.AsSpan(pieces), StartWidth, EndWidth, Colors, Dash, Gap, Offset);
    }
}

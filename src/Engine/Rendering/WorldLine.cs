using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// A line through points of the world, whole or dotted.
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

    /// From the middle of one dot to the next; without any room, the line is whole.
    public float Spacing { get; set; }

    /// How far the dots have wandered on.
    public float Offset { get; set; }

    /// Lies around dots and arrows, so that they can be told from ground of their own colour.
    public Color Rim { get; set; } = Color.Clear;

    /// With a head, the line is an arrow.
    public float HeadLength { get; set; }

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
        if (Spacing > 0) DrawDots(into, eye);
        else if (HeadLength > 0 && pieces.Count > 1) Arrow.Draw(into, eye, CollectionsMarshal.AsSpan(pieces), this);
        else Ribbon.Draw(into, eye, CollectionsMarshal.AsSpan(pieces), StartWidth, EndWidth, Colors);
    }

    private void DrawDots(EffectList into, in Eye eye)
    {
        var whole = Ribbon.Length(CollectionsMarshal.AsSpan(points));
        var (at, passed) = (Offset - MathF.Floor(Offset / Spacing) * Spacing, 0f);
        for (var i = 1; i < points.Count; i++)
        {
            var length = Vector3.Distance(points[i - 1], points[i]);
            for (; at < passed + length; at += Spacing)
                DrawDot(into, eye, Vector3.Lerp(points[i - 1], points[i], (at - passed) / length), at, whole);
            passed += length;
        }
    }

    // The first dots grow and the last ones shrink: none comes or goes at once.
    private void DrawDot(EffectList into, in Eye eye, Vector3 place, float at, float whole)
    {
        var half = float.Lerp(StartWidth, EndWidth, at / whole) * Math.Min(1, Math.Min(at, whole - at) / Spacing) / 2;
        foreach (var (color, size) in (ReadOnlySpan<(Color, float)>)[(Rim, half * 1.45f), (Colors.At(at / whole), half)])
            into.Add(place, eye.Right * size, eye.Up * size, color, EffectShape.Disc);
    }
}

using System.Runtime.InteropServices;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>A solid or dotted polyline, or an arrow.</summary>
public sealed class WorldLine : WorldEffect
{
    /// <summary>The minimum number of segments, so that a gradient also shows on a straight line.</summary>
    private const int MinSegments = 16;

    private readonly List<Vector3> points = [], subdivided = [];

    /// <summary>In world space; the object's transform is ignored.</summary>
    public IReadOnlyList<Vector3> Points => points;

    public float Length => Ribbon.Length(CollectionsMarshal.AsSpan(points));

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    /// <summary>From the first point to the last.</summary>
    public Gradient Colors { get; set; } = Color.White;

    /// <summary>The distance between dot centers; 0 draws a solid line.</summary>
    public float DotSpacing { get; set; }

    /// <summary>Shifts the dots along the line, in world units.</summary>
    public float DotOffset { get; set; }

    /// <summary>The outline color of dots and arrows.</summary>
    public Color OutlineColor { get; set; } = Color.Clear;

    /// <summary>Gives each dot a white rim. Unlike an outline, it needs no second quad.</summary>
    public bool HasDotRims { get; set; }

    /// <summary>A positive length draws the line as an arrow.</summary>
    public float HeadLength { get; set; }

    public float Width
    {
        set => StartWidth = EndWidth = value;
    }

    public void SetPoints(params ReadOnlySpan<Vector3> newPoints)
    {
        points.Clear();
        points.AddRange(newPoints);
    }

    internal override void Draw(EffectList effects, in CameraView view)
    {
        if (points.Count < 2) return;
        effects.Begin(0, IsOnTop);
        if (DotSpacing > 0) DrawDots(effects, view);
        else if (HeadLength <= 0) Ribbon.Draw(effects, view, Subdivide(), StartWidth, EndWidth, Colors);
        else Arrow.Draw(effects, view, Subdivide(), this);
    }

    private Span<Vector3> Subdivide()
    {
        var maxSegmentLength = Length / MinSegments;
        subdivided.Clear();
        subdivided.Add(points[0]);
        for (var i = 1; i < points.Count; i++)
        {
            var count = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(points[i - 1], points[i]) / maxSegmentLength));
            for (var segment = 1; segment <= count; segment++)
                subdivided.Add(Vector3.Lerp(points[i - 1], points[i], segment / (float)count));
        }
        return CollectionsMarshal.AsSpan(subdivided);
    }

    private void DrawDots(EffectList effects, in CameraView view)
    {
        var totalLength = Length;
        var constantColor = Colors.IsConstant ? Byte4.Pack(Colors.Evaluate(0)) : (uint?)null;
        var distance = DotOffset - MathF.Floor(DotOffset / DotSpacing) * DotSpacing;
        var segmentStart = 0f;
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var length = Vector3.Distance(from, to);
            var isVisible = view.IsSphereVisible(from, length + StartWidth + EndWidth);
            for (; distance < segmentStart + length; distance += DotSpacing)
                if (isVisible)
                    DrawDot(effects, view, Vector3.Lerp(from, to, (distance - segmentStart) / length), distance, totalLength,
                        constantColor ?? Byte4.Pack(Colors.Evaluate(distance / totalLength)));
            segmentStart += length;
        }
    }

    // Dots shrink towards both ends so that moving dots do not pop in and out.
    private void DrawDot(
        EffectList effects, in CameraView view, Vector3 position, float distance, float totalLength, uint color)
    {
        var radius = float.Lerp(StartWidth, EndWidth, distance / totalLength)
            * Math.Min(1, Math.Min(distance, totalLength - distance) / DotSpacing) / 2;
        var (right, up) = (view.Right * radius, view.Up * radius);
        if (OutlineColor.A > 0)
            effects.Add(position, right * 1.45f, up * 1.45f, Byte4.Pack(OutlineColor), EffectShape.Disc);
        effects.Add(position, right, up, color, HasDotRims ? EffectShape.RimmedDisc : EffectShape.Disc);
    }
}

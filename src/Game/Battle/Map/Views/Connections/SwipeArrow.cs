using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>The arrow of a swipe. It curves sideways between its waypoints, so that it does not cover a straight route.</summary>
public sealed class SwipeArrow : Component
{
    private const int SegmentsPerLeg = 16;

    /// <summary>The largest fraction of a leg that is cut off at one end.</summary>
    private const float MaxTrim = 0.3f;

    public WorldLine line = null!;

    /// <summary>The arrow starts and ends this far from a building's centre, at its highlight ring.</summary>
    public float ringRadius;

    /// <summary>Sideways offset at the middle of a leg: a fraction of its length, up to a maximum in world units.</summary>
    public float bend, maxBend;

    /// <summary>The fraction of white mixed into the colour at the tail.</summary>
    public float tailWhite;

    private readonly List<Vector3> points = [];

    /// <param name="route">
    /// The route's points. The last leg curves away from them. Empty if the arrow ends at the pointer.
    /// </param>
    public void Show(IReadOnlyList<Vector3> waypoints, IReadOnlyList<Vector3> route, Color color)
    {
        points.Clear();
        for (var i = 1; i < waypoints.Count; i++)
            AddLeg(waypoints[i - 1], waypoints[i], i == waypoints.Count - 1 ? route : []);
        line.SetPoints([.. points]);
        line.Colors = Gradient.Of(Color.Lerp(color, Color.White, tailWhite), color);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    private void AddLeg(Vector3 from, Vector3 to, IReadOnlyList<Vector3> route)
    {
        var length = (to - from).SetY(0).Length();
        if (length < 0.01f) return;
        var side = Vector3.Cross(Vector3.UnitY, to - from) / length;
        // The threshold keeps rounding errors on a straight route from flipping the side.
        if (route.Sum(point => Vector3.Dot(point - from, side)) > 0.1f) side = -side;

        var trim = Math.Min(MaxTrim, ringRadius / length);
        var (start, end) = (points.Count == 0 ? trim : 1f / SegmentsPerLeg, route.Count > 0 ? 1 - trim : 1);
        for (var i = 0; i <= SegmentsPerLeg; i++)
        {
            var t = float.Lerp(start, end, i / (float)SegmentsPerLeg);
            points.Add(Vector3.Lerp(from, to, t) + side * Math.Min(bend * length, maxBend) * 4 * t * (1 - t));
        }
    }
}

/*
 * Turns a few stops into a dense polyline along a smooth curve and answers where something is
 * after a given distance. The constructor samples the curve and sums up the lengths; At searches
 * those sums, and DirectionAt compares two nearby results of At.
 */
namespace Skirmish.Templates.Battle;

/// A smooth way over some places, measured from its beginning.
public sealed class Route
{
    private const int PiecesPerLeg = 12;

    private readonly float[] distances;

    /// <summary>
    /// Needs at least two stops. Three stops give 2 * 12 + 1 = 25 points.
    /// </summary>
    public Route(params Vector3[] stops)
    {
        Points = [.. Enumerable.Range(0, (stops.Length - 1) * PiecesPerLeg + 1).Select(i => Between(stops, i / (float)PiecesPerLeg))];
        distances = new float[Points.Length];
        for (var i = 1; i < Points.Length; i++) distances[i] = distances[i - 1] + Vector3.Distance(Points[i - 1], Points[i]);
    }

    public Vector3[] Points { get; }

    public float Length => distances[^1];

    /// It ends where it began.
    public bool IsRound => Points[0] == Points[^1];

    public Vector3 At(float distance)
    {
        var next = Array.BinarySearch(distances, Math.Clamp(distance, 0, Length));
        if (next >= 0) return Points[next];
        // The complement is the first point beyond the distance. Clamped ends are found exactly,
        // so a point before it exists.
        next = ~next;
        var part = (distance - distances[next - 1]) / (distances[next] - distances[next - 1]);
        return Vector3.Lerp(Points[next - 1], Points[next], part);
    }

    public Vector3 DirectionAt(float distance)
    {
        // Keeps both samples on the route, which must be at least 0.2 long or Clamp throws.
        distance = Math.Clamp(distance, 0.1f, Length - 0.1f);
        return Vector3.Normalize(At(distance + 0.1f) - At(distance - 0.1f));
    }

    // Passes each stop in the direction from the one before to the one after it.
    private static Vector3 Between(Vector3[] stops, float place)
    {
        var leg = Math.Min((int)place, stops.Length - 2);
        var (before, after) = (stops[Math.Max(leg - 1, 0)], stops[Math.Min(leg + 2, stops.Length - 1)]);
        var (from, to, t) = (stops[leg], stops[leg + 1], place - leg);
        var (leaving, arriving) = ((to - before) / 2, (after - from) / 2);
        return from + t * (to - from) + t * (1 - t) * ((1 - t) * (leaving - (to - from)) + t * (to - from - arriving));
    }
}

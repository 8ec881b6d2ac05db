namespace Skirmish.Engine.Rendering;

/// <summary>
/// Curves the drawn world around the x axis, so that a flat land ends in a horizon. Positions, shadows and physics stay flat.
/// </summary>
/// <param name="Point">The highest point of the curve.</param>
/// <param name="Angle">In degrees per world unit; 0 leaves the world flat.</param>
public readonly record struct WorldBend(Vector3 Point, float Angle)
{
    /// <summary>In radians from the highest point. Must match Bend.glsl.</summary>
    private const float MaxAngle = 1.8f;

    private float Curvature => Angle * MathF.PI / 180;

    /// <summary>Where a world position is drawn.</summary>
    public Vector3 Apply(Vector3 position)
    {
        if (Angle == 0) return position;
        var radius = 1 / Curvature;
        var (sin, cos) = MathF.SinCos(Math.Clamp((Point.Z - position.Z) * Curvature, -MaxAngle, MaxAngle));
        var height = radius + position.Y - Point.Y;
        return new Vector3(position.X, Point.Y + height * cos - radius, Point.Z - height * sin);
    }

    /// <summary>Whether the ground hides a low object here from a camera that looks down on the highest point.</summary>
    public bool IsBehindHorizon(Vector3 position) => MathF.Abs(position.Z - Point.Z) * Curvature > 0.95f;
}

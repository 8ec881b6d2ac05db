namespace Skirmish.Battle.Units.Fighters;

internal static class Bearing
{
    /// <summary>The angle from an axis to a direction, in degrees from 0 to 360, counterclockwise as seen from above.</summary>
    public static float Between(Vector3 axis, Vector3 direction)
    {
        var angle = MathF.Atan2(axis.Z * direction.X - axis.X * direction.Z, axis.X * direction.X + axis.Z * direction.Z);
        return (float.RadiansToDegrees(angle) + 360) % 360;
    }
}

namespace Skirmish.Engine.Scenes;

/// <summary>
/// Quaternion helpers. Euler angles are in degrees with x = pitch, y = yaw and z = roll, applied roll first and yaw last.
/// </summary>
public static class Rotations
{
    private const float DegreesPerRadian = 180 / MathF.PI;

    public static Quaternion FromEuler(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / DegreesPerRadian, angles.X / DegreesPerRadian, angles.Z / DegreesPerRadian);

    /// <summary>Returns Euler angles, each from 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            // Gimbal lock: yaw and roll share an axis, so the whole rotation is reported as yaw.
            var yaw = 2 * MathF.Atan2(q.Y, q.W);
            return ToWrappedDegrees(new Vector3(MathF.CopySign(MathF.PI / 2, sinPitch), yaw, 0));
        }
        return ToWrappedDegrees(new Vector3(
            MathF.Asin(sinPitch),
            MathF.Atan2(2 * (q.W * q.Y + q.Z * q.X), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    /// <summary>
    /// Returns the rotation that points +z along the direction, with +y as close to <paramref name="up"/> as possible.
    /// </summary>
    public static Quaternion LookAlong(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var side = Vector3.Cross(up ?? Vector3.UnitY, forward);
        if (side.LengthSquared() < 1e-10f) side = Vector3.UnitX;
        side = Vector3.Normalize(side);
        var localUp = Vector3.Cross(forward, side);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            side.X, side.Y, side.Z, 0,
            localUp.X, localUp.Y, localUp.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1)));
    }

    private static Vector3 ToWrappedDegrees(Vector3 radians) =>
        new(ToWrappedDegrees(radians.X), ToWrappedDegrees(radians.Y), ToWrappedDegrees(radians.Z));

    private static float ToWrappedDegrees(float radians)
    {
        var degrees = radians * DegreesPerRadian % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}

namespace Skirmish.Engine.Scenes;

/// Rotations as people write them: degrees, x the pitch, y the yaw, z the roll, applied roll first and yaw last.
public static class Rotations
{
    private const float Degrees = 180 / MathF.PI;

    public static Quaternion FromAngles(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / Degrees, angles.X / Degrees, angles.Z / Degrees);

    /// The angles of a rotation, each from 0 to 360.
    public static Vector3 ToAngles(Quaternion q)
    {
        var sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            // Looking straight up or down, yaw and roll are one turn: all of it counts as yaw.
            var turn = 2 * MathF.Atan2(q.Y, q.W);
            return Wrapped(new Vector3(MathF.CopySign(MathF.PI / 2, sinPitch), turn, 0));
        }
        return Wrapped(new Vector3(
            MathF.Asin(sinPitch),
            MathF.Atan2(2 * (q.W * q.Y + q.Z * q.X), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    /// The rotation that turns forward (+z) into a direction, with the head as far up as it can be.
    public static Quaternion Look(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var side = Vector3.Cross(up ?? Vector3.UnitY, forward);
        if (side.LengthSquared() < 1e-10f) side = Vector3.UnitX;
        side = Vector3.Normalize(side);
        var head = Vector3.Cross(forward, side);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            side.X, side.Y, side.Z, 0,
            head.X, head.Y, head.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1)));
    }

    private static Vector3 Wrapped(Vector3 radians) => new(Wrap(radians.X), Wrap(radians.Y), Wrap(radians.Z));

    private static float Wrap(float radians)
    {
        var degrees = radians * Degrees % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}

namespace Skirmish.Engine.Rendering;

/// <summary>A camera's pose, view-projection matrix and frustum.</summary>
internal readonly struct CameraView
{
    public readonly Vector3 Position, Forward, Right, Up;
    public readonly Matrix4x4 ViewProjection;

    /// <summary>Applied to world positions before the projection.</summary>
    public readonly WorldBend Bend;

    private readonly Vector4 near;

    // The planes of the four sides, one component of all planes in each vector, so that they are tested together.
    private readonly Vector4 sidesX, sidesY, sidesZ, sidesW;

    public CameraView(Vector3 position, Vector3 forward, Vector3 up, in Matrix4x4 projection, WorldBend bend = default)
    {
        Position = position;
        Forward = forward;
        Up = up;
        Bend = bend;
        Right = Vector3.Cross(forward, up);
        ViewProjection = Matrix4x4.CreateLookTo(position, forward, up) * projection;

        // Frustum planes from the matrix columns, normalized so that a dot product gives a distance.
        Vector4 x = Column(0), y = Column(1), z = Column(2), w = Column(3);
        Vector4 left = Plane(w + x), right = Plane(w - x), bottom = Plane(w + y), top = Plane(w - y);
        near = Plane(w + z);
        sidesX = new Vector4(left.X, right.X, bottom.X, top.X);
        sidesY = new Vector4(left.Y, right.Y, bottom.Y, top.Y);
        sidesZ = new Vector4(left.Z, right.Z, bottom.Z, top.Z);
        sidesW = new Vector4(left.W, right.W, bottom.W, top.W);
    }

    /// <summary>Projection matrix for a view of the given size at distance 1, with OpenGL's depth range of -1 to 1.</summary>
    public static Matrix4x4 Perspective(Vector2 size, float near, float far) => new(
        2 / size.X, 0, 0, 0,
        0, 2 / size.Y, 0, 0,
        0, 0, (far + near) / (near - far), -1,
        0, 0, 2 * far * near / (near - far), 0);

    /// <summary>Orthographic projection matrix for a view of the given size.</summary>
    public static Matrix4x4 Orthographic(Vector2 size, float near, float far) => new(
        2 / size.X, 0, 0, 0,
        0, 2 / size.Y, 0, 0,
        0, 0, 2 / (near - far), 0,
        0, 0, (far + near) / (near - far), 1);

    /// <summary>Tests a bounding sphere against the frustum, ignoring the far plane.</summary>
    public bool IsSphereVisible(Vector3 center, float radius)
    {
        center = Bend.Apply(center);
        var distances = sidesX * center.X + sidesY * center.Y + sidesZ * center.Z + sidesW;
        return Vector4.GreaterThanAll(distances, new Vector4(-radius)) && Vector4.Dot(near, new Vector4(center, 1)) > -radius;
    }

    /// <summary>Returns pixels from the viewport's top left corner, and the distance along the view direction as z.</summary>
    public Vector3 WorldToScreen(Vector3 point, Vector2 viewport)
    {
        point = Bend.Apply(point);
        var clip = Vector4.Transform(point, ViewProjection);
        var depth = Vector3.Dot(point - Position, Forward);
        return new Vector3((1 + clip.X / clip.W) / 2 * viewport.X, (1 - clip.Y / clip.W) / 2 * viewport.Y, depth);
    }

    /// <summary>
    /// Returns the world ray through a point in normalized device coordinates (-1 to 1, y up), as if the world was not bent.
    /// </summary>
    public Ray NdcToRay(Vector2 clip)
    {
        Matrix4x4.Invert(ViewProjection, out var toWorld);
        Vector3 near = Unproject(-1), far = Unproject(1);
        return new Ray(near, far - near);

        Vector3 Unproject(float depth)
        {
            var point = Vector4.Transform(new Vector4(clip, depth, 1), toWorld);
            return new Vector3(point.X, point.Y, point.Z) / point.W;
        }
    }

    /// <summary>Distance to the ground along the view direction, clamped to [5, 60].</summary>
    public float GroundDistance => Forward.Y < 0 ? Math.Clamp(Position.Y / -Forward.Y, 5, 60) : 60;

    private Vector4 Column(int index) =>
        new(ViewProjection[0, index], ViewProjection[1, index], ViewProjection[2, index], ViewProjection[3, index]);

    private static Vector4 Plane(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}

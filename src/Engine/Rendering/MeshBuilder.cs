namespace Skirmish.Engine.Rendering;

/// <summary>
/// Builds flat-shaded meshes from primitives. Each primitive has its base at the builder's origin and extends along +y. Transform
/// methods return a new builder that adds to the same mesh: <c>tank.Mirrored().At(0.3, 0, 0).Box(0.2, 0.2, 1, Steel)</c> adds
/// both tracks. Lengths are doubles so that literals need no suffix.
/// </summary>
public sealed class MeshBuilder
{
    private readonly List<Vertex> vertices;
    private readonly Matrix4x4[] transforms;
    private readonly float roughness;

    public MeshBuilder() : this([], [Matrix4x4.Identity], 0)
    {
    }

    private MeshBuilder(List<Vertex> vertices, Matrix4x4[] transforms, float roughness)
    {
        this.vertices = vertices;
        this.transforms = transforms;
        this.roughness = roughness;
    }

    public Mesh Build(string name) => new(name, vertices.ToArray());

    public MeshBuilder At(double x, double y, double z) => Transformed(Matrix4x4.CreateTranslation((float)x, (float)y, (float)z));

    /// <summary>Angles are in degrees.</summary>
    public MeshBuilder Rotated(double yaw, double pitch = 0, double roll = 0) =>
        Transformed(Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(new Vector3((float)pitch, (float)yaw, (float)roll))));

    /// <summary>Makes primitives extend along +z, for barrels and fuselages.</summary>
    public MeshBuilder AlongZ() => Rotated(0, pitch: 90);

    /// <summary>
    /// Makes primitives of length <paramref name="width"/> extend along x, centered on the origin, for wheels and axles.
    /// </summary>
    public MeshBuilder AlongX(double width) => Rotated(0, roll: -90).At(0, -width / 2, 0);

    public MeshBuilder Scaled(double x, double y, double z) => Transformed(Matrix4x4.CreateScale((float)x, (float)y, (float)z));

    public MeshBuilder Scaled(double size) => Scaled(size, size, size);

    /// <summary>Adds each primitive twice, the second time mirrored in x.</summary>
    public MeshBuilder Mirrored() => Transformed(Matrix4x4.Identity, Matrix4x4.CreateScale(-1, 1, 1));

    /// <summary>Adds each primitive in a row centered on the origin; x, y and z are the step between copies.</summary>
    public MeshBuilder Repeated(int count, double x, double y, double z) => Transformed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateTranslation(new Vector3((float)x, (float)y, (float)z) * (i - (count - 1) / 2f))).ToArray());

    /// <summary>Adds each primitive several times, evenly rotated around the y axis.</summary>
    public MeshBuilder RepeatedAroundY(int count) => Transformed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateRotationY(MathF.Tau * i / count)).ToArray());

    /// <summary>
    /// Displaces each vertex by up to this distance per axis. The offset depends only on the position, so faces stay connected.
    /// </summary>
    public MeshBuilder Jittered(double distance) => new(vertices, transforms, (float)distance);

    /// <summary>
    /// The bevel cuts the top and vertical edges; <paramref name="edge"/> paints the top bevel and defaults to a lighter shade.
    /// The taper is the ratio of the top's size to the bottom's.
    /// </summary>
    public MeshBuilder Box(double width, double height, double depth, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Extrude(Footprint.Rectangle((float)width, (float)depth, (float)bevel), height, paint, bevel, taper, edge, top);

    /// <summary>A regular prism with one corner pointing forward.</summary>
    public MeshBuilder Prism(int sides, double radius, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Extrude(Footprint.Polygon(sides, (float)radius), height, paint, bevel, taper, edge, top);

    public MeshBuilder Cylinder(double radius, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Prism(12, radius, height, paint, bevel, taper, edge, top);

    public MeshBuilder Cone(double radius, double height, Paint paint, int sides = 8) =>
        Prism(sides, radius, height, paint, taper: 0);

    /// <summary>The upper half of an ellipsoid.</summary>
    public MeshBuilder Dome(double radius, double height, Paint paint, int sides = 10, int rings = 3)
    {
        var profile = new (double, double)[rings + 1];
        for (var i = 0; i < rings; i++)
        {
            var (sin, cos) = Math.SinCos(Math.PI / 2 * i / rings);
            profile[i] = (cos * radius, sin * height);
        }
        profile[rings] = (0, height);
        return Lathe(sides, paint, profile);
    }

    /// <summary>
    /// Revolves a profile, listed from bottom to top, around the y axis. A closed profile makes a ring without caps.
    /// </summary>
    public MeshBuilder Lathe(int sides, Paint paint, params ReadOnlySpan<(double Radius, double Height)> profile)
    {
        var first = Ring(sides, profile[0]);
        var last = first;
        foreach (var corner in profile[1..])
        {
            var next = Ring(sides, corner);
            ConnectRings(last, next, paint);
            last = next;
        }
        if (profile[0] == profile[^1]) return this;
        Cap(first, paint, facesUp: false);
        Cap(last, paint, facesUp: true);
        return this;
    }

    /// <summary>A ramp that rises from the front to the back.</summary>
    public MeshBuilder Wedge(double width, double height, double depth, Paint paint) =>
        ExtrudeProfile(width, paint, 0, (depth / 2, 0), (-depth / 2, 0), (-depth / 2, height));

    /// <summary>Extrudes a side view along x, centered on the origin.</summary>
    public MeshBuilder ExtrudeProfile(
        double width, Paint paint, double bevel, params ReadOnlySpan<(double Forward, double Height)> corners)
    {
        var outline = new Vector2[corners.Length];
        for (var i = 0; i < corners.Length; i++) outline[i] = new Vector2((float)corners[i].Forward, (float)corners[i].Height);
        // Rotates the extrusion from +y to +x.
        Transformed(new Matrix4x4(0, 0, 1, 0, 1, 0, 0, 0, 0, 1, 0, 0, (float)-width / 2, 0, 0, 1))
            .Extrude(Footprint.WithStandardWinding(outline), width, paint, bevel, isBevelledBelow: true);
        return this;
    }

    /// <summary>Extrudes a <see cref="Footprint"/> upwards.</summary>
    public MeshBuilder Extrude(Vector2[] outline, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null, bool isBevelledBelow = false)
    {
        var (totalHeight, bevelSize, edgePaint) = ((float)height, (float)bevel, edge ?? paint.Lighter());
        var upper = Array.ConvertAll(outline, corner => corner * (float)taper);
        var (bottom, topRing) = (Ring(outline, isBevelledBelow ? bevelSize : 0), Ring(upper, totalHeight - bevelSize));
        ConnectRings(bottom, topRing, paint);
        if (bevelSize > 0)
        {
            var outerRing = topRing;
            ConnectRings(outerRing, topRing = Ring(Footprint.Inset(upper, bevelSize), totalHeight), edgePaint);
        }
        if (bevelSize > 0 && isBevelledBelow)
        {
            var outerRing = bottom;
            ConnectRings(bottom = Ring(Footprint.Inset(outline, bevelSize), 0), outerRing, edgePaint);
        }
        Cap(bottom, paint, facesUp: false);
        Cap(topRing, top ?? paint, facesUp: true);
        return this;
    }

    private MeshBuilder Transformed(params Matrix4x4[] localTransforms) =>
        new(vertices, transforms.SelectMany(transform =>
            localTransforms.Select(local => local * transform)).ToArray(), roughness);

    private static Vector3[] Ring(Vector2[] outline, float height) =>
        Array.ConvertAll(outline, corner => new Vector3(corner.X, height, corner.Y));

    private static Vector3[] Ring(int sides, (double Radius, double Height) corner) =>
        Ring(Footprint.Polygon(sides, (float)corner.Radius), (float)corner.Height);

    private void ConnectRings(Vector3[] below, Vector3[] above, Paint paint)
    {
        for (var i = 0; i < below.Length; i++)
        {
            var next = (i + 1) % below.Length;
            Triangle(below[i], below[next], above[next], paint);
            Triangle(below[i], above[next], above[i], paint);
        }
    }

    private void Cap(Vector3[] ring, Paint paint, bool facesUp)
    {
        foreach (var (a, b, c) in Footprint.Triangulate(Array.ConvertAll(ring, corner => new Vector2(corner.X, corner.Z))))
            if (facesUp) Triangle(ring[a], ring[b], ring[c], paint);
            else Triangle(ring[c], ring[b], ring[a], paint);
    }

    /// <summary>The front face is the one with counterclockwise winding.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Paint paint)
    {
        if (Vector3.Cross(b - a, c - a).LengthSquared() < 1e-12f) return;
        if (roughness > 0) (a, b, c) = (Roughen(a), Roughen(b), Roughen(c));
        foreach (var transform in transforms)
        {
            var (p, q, r) = (Vector3.Transform(a, transform), Vector3.Transform(b, transform), Vector3.Transform(c, transform));
            // Mirroring reverses the winding order.
            if (transform.GetDeterminant() < 0) (q, r) = (r, q);
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            var color = new Vector3(paint.Color.R, paint.Color.G, paint.Color.B);
            foreach (var corner in (ReadOnlySpan<Vector3>)[p, q, r])
                vertices.Add(new Vertex(corner, normal, color, paint.TintShare));
        }
    }

    private Vector3 Roughen(Vector3 corner)
    {
        var (x, y, z) = ((long)(corner.X * 10000), (long)(corner.Y * 10000), (long)(corner.Z * 10000));
        var random = new RandomSource(x * 73856093 ^ y * 19349663 ^ z * 83492791);
        return corner + new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * roughness;
    }
}

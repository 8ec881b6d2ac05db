namespace Skirmish.Engine.Rendering;

/// Makes meshes out of simple solids with flat faces. Every solid stands on the builder's place and grows upwards.
/// `At`, `Turned`, `Mirrored` and the like give a builder with another place that adds to the same mesh:
/// `tank.Mirrored().At(0.3, 0, 0).Box(0.2, 0.2, 1, Steel)` makes both tracks.
/// Lengths are doubles, so that recipes read as plain numbers.
public sealed class MeshBuilder
{
    private readonly List<Vertex> vertices;
    private readonly Matrix4x4[] places;
    private readonly float roughness;

    public MeshBuilder() : this([], [Matrix4x4.Identity], 0)
    {
    }

    private MeshBuilder(List<Vertex> vertices, Matrix4x4[] places, float roughness)
    {
        this.vertices = vertices;
        this.places = places;
        this.roughness = roughness;
    }

    public Mesh Build(string name) => new(name, vertices.ToArray());

    public MeshBuilder At(double x, double y, double z) => Placed(Matrix4x4.CreateTranslation((float)x, (float)y, (float)z));

    /// Yaw, pitch and roll in degrees.
    public MeshBuilder Turned(double yaw, double pitch = 0, double roll = 0) =>
        Placed(Matrix4x4.CreateFromQuaternion(Rotations.FromAngles(new Vector3((float)pitch, (float)yaw, (float)roll))));

    /// What would grow upwards grows forward: barrels, fuselages.
    public MeshBuilder Forwards() => Turned(0, pitch: 90);

    /// What would grow upwards grows to the left and right of its place alike: wheels, axles.
    public MeshBuilder Sideways(double width) => Turned(0, roll: -90).At(0, -width / 2, 0);

    public MeshBuilder Scaled(double x, double y, double z) => Placed(Matrix4x4.CreateScale((float)x, (float)y, (float)z));

    public MeshBuilder Scaled(double size) => Scaled(size, size, size);

    /// Here, and once more as seen in a mirror that stands between left and right.
    public MeshBuilder Mirrored() => Placed(Matrix4x4.Identity, Matrix4x4.CreateScale(-1, 1, 1));

    /// A row of places, one step apart, with this one in its middle.
    public MeshBuilder Repeated(int count, double x, double y, double z) => Placed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateTranslation(new Vector3((float)x, (float)y, (float)z) * (i - (count - 1) / 2f))).ToArray());

    /// Evenly turned around the middle.
    public MeshBuilder Around(int count) => Placed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateRotationY(MathF.Tau * i / count)).ToArray());

    /// Moves each corner by up to that much, always alike for the same corner: for what grew or was broken.
    public MeshBuilder Rough(double by) => new(vertices, places, (float)by);

    /// The bevel runs around the top and down the corners; it is a little lighter than the rest unless `edge` says otherwise.
    /// The taper is the size of the top against the bottom.
    public MeshBuilder Box(double width, double height, double depth, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Block(Footprint.Rectangle((float)width, (float)depth, (float)bevel), height, paint, bevel, taper, edge, top);

    /// A column with that many sides; one corner points forward.
    public MeshBuilder Prism(int sides, double radius, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Block(Footprint.Polygon(sides, (float)radius), height, paint, bevel, taper, edge, top);

    public MeshBuilder Cylinder(double radius, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null) =>
        Prism(12, radius, height, paint, bevel, taper, edge, top);

    public MeshBuilder Cone(double radius, double height, Paint paint, int sides = 8) =>
        Prism(sides, radius, height, paint, taper: 0);

    /// The upper half of a ball, stretched to its height.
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

    /// Round about the upright through its place. The profile runs up the outside; one that ends where it began makes a ring.
    public MeshBuilder Lathe(int sides, Paint paint, params ReadOnlySpan<(double Radius, double Height)> profile)
    {
        var first = Ring(sides, profile[0]);
        var last = first;
        foreach (var corner in profile[1..])
        {
            var next = Ring(sides, corner);
            Band(last, next, paint);
            last = next;
        }
        if (profile[0] == profile[^1]) return this;
        Cap(first, paint, isUpwards: false);
        Cap(last, paint, isUpwards: true);
        return this;
    }

    /// A ramp: nothing at the front, full height at the back.
    public MeshBuilder Wedge(double width, double height, double depth, Paint paint) =>
        Profile(width, paint, 0, (depth / 2, 0), (-depth / 2, 0), (-depth / 2, height));

    /// A shape that is `width` wide and drawn as seen from the side.
    public MeshBuilder Profile(double width, Paint paint, double bevel, params ReadOnlySpan<(double Forward, double Height)> corners)
    {
        var outline = new Vector2[corners.Length];
        for (var i = 0; i < corners.Length; i++) outline[i] = new Vector2((float)corners[i].Forward, (float)corners[i].Height);
        // Lies on its side: what grows upwards goes to the right.
        Placed(new Matrix4x4(0, 0, 1, 0, 1, 0, 0, 0, 0, 1, 0, 0, (float)-width / 2, 0, 0, 1))
            .Block(Footprint.Directed(outline), width, paint, bevel, isBevelledBelow: true);
        return this;
    }

    /// An outline on the ground, pulled up.
    public MeshBuilder Block(Vector2[] outline, double height, Paint paint,
        double bevel = 0, double taper = 1, Paint? edge = null, Paint? top = null, bool isBevelledBelow = false)
    {
        var (rise, cut, light) = ((float)height, (float)bevel, edge ?? paint.Lighter());
        var upper = Array.ConvertAll(outline, corner => corner * (float)taper);
        var (bottom, lid) = (Ring(outline, isBevelledBelow ? cut : 0), Ring(upper, rise - cut));
        Band(bottom, lid, paint);
        if (cut > 0)
        {
            var shoulder = lid;
            Band(shoulder, lid = Ring(Footprint.Inset(upper, cut), rise), light);
        }
        if (cut > 0 && isBevelledBelow)
        {
            var shoulder = bottom;
            Band(bottom = Ring(Footprint.Inset(outline, cut), 0), shoulder, light);
        }
        Cap(bottom, paint, isUpwards: false);
        Cap(lid, top ?? paint, isUpwards: true);
        return this;
    }

    private MeshBuilder Placed(params Matrix4x4[] more) =>
        new(vertices, places.SelectMany(place => more.Select(added => added * place)).ToArray(), roughness);

    private static Vector3[] Ring(Vector2[] outline, float height) =>
        Array.ConvertAll(outline, corner => new Vector3(corner.X, height, corner.Y));

    private static Vector3[] Ring(int sides, (double Radius, double Height) corner) =>
        Ring(Footprint.Polygon(sides, (float)corner.Radius), (float)corner.Height);

    private void Band(Vector3[] below, Vector3[] above, Paint paint)
    {
        for (var i = 0; i < below.Length; i++)
        {
            var next = (i + 1) % below.Length;
            Triangle(below[i], below[next], above[next], paint);
            Triangle(below[i], above[next], above[i], paint);
        }
    }

    private void Cap(Vector3[] ring, Paint paint, bool isUpwards)
    {
        foreach (var (a, b, c) in Footprint.Triangles(Array.ConvertAll(ring, corner => new Vector2(corner.X, corner.Z))))
            if (isUpwards) Triangle(ring[a], ring[b], ring[c], paint);
            else Triangle(ring[c], ring[b], ring[a], paint);
    }

    /// A single face, seen from where its corners run against the clock.
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Paint paint)
    {
        if (Vector3.Cross(b - a, c - a).LengthSquared() < 1e-12f) return;
        if (roughness > 0) (a, b, c) = (Roughen(a), Roughen(b), Roughen(c));
        foreach (var place in places)
        {
            var (p, q, r) = (Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place));
            // A mirror turns the order of the corners round, and with it the outside in.
            if (place.GetDeterminant() < 0) (q, r) = (r, q);
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            var color = new Vector3(paint.Color.R, paint.Color.G, paint.Color.B);
            foreach (var corner in (ReadOnlySpan<Vector3>)[p, q, r]) vertices.Add(new Vertex(corner, normal, color, paint.Owned));
        }
    }

    private Vector3 Roughen(Vector3 corner)
    {
        var (x, y, z) = ((long)(corner.X * 10000), (long)(corner.Y * 10000), (long)(corner.Z * 10000));
        var random = new RandomSource(x * 73856093 ^ y * 19349663 ^ z * 83492791);
        return corner + new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * roughness;
    }
}

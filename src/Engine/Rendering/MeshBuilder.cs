namespace Skirmish.Engine.Rendering;

/// Makes meshes out of simple solids with flat faces. Every solid stands on the builder's place and grows upwards.
/// `At`, `Turned`, `Mirrored` and the like give a builder with another place that adds to the same mesh:
/// `tank.Mirrored().At(0.3f, 0, 0).Box(0.2f, 0.2f, 1, Steel)` makes both tracks.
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

    public MeshBuilder At(float x, float y, float z) => Placed(Matrix4x4.CreateTranslation(x, y, z));

    /// Yaw, pitch and roll in degrees.
    public MeshBuilder Turned(float yaw, float pitch = 0, float roll = 0) =>
        Placed(Matrix4x4.CreateFromQuaternion(Rotations.FromAngles(new Vector3(pitch, yaw, roll))));

    public MeshBuilder Scaled(float x, float y, float z) => Placed(Matrix4x4.CreateScale(x, y, z));

    public MeshBuilder Scaled(float size) => Scaled(size, size, size);

    /// Here, and once more as seen in a mirror that stands between left and right.
    public MeshBuilder Mirrored() => Placed(Matrix4x4.Identity, Matrix4x4.CreateScale(-1, 1, 1));

    /// A row of places, one step apart, with this one in its middle.
    public MeshBuilder Repeated(int count, float x, float y, float z) => Placed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateTranslation(new Vector3(x, y, z) * (i - (count - 1) / 2f))).ToArray());

    /// Evenly turned around the middle.
    public MeshBuilder Around(int count) => Placed(Enumerable.Range(0, count)
        .Select(i => Matrix4x4.CreateRotationY(MathF.Tau * i / count)).ToArray());

    /// Moves each corner by up to that much, always alike for the same corner: for what grew or was broken.
    public MeshBuilder Rough(float by) => new(vertices, places, by);

    /// The bevel runs around the top and down the corners, and is a little lighter than the rest unless `edge` says otherwise.
    public MeshBuilder Box(float width, float height, float depth, Paint paint,
        float bevel = 0, float taper = 1, Paint? edge = null, Paint? top = null) =>
        Block(Outline.Rectangle(width, depth, bevel), height, paint, bevel, taper, edge, top);

    /// A column with that many sides; one corner points forward.
    public MeshBuilder Prism(int sides, float radius, float height, Paint paint,
        float bevel = 0, float taper = 1, Paint? edge = null, Paint? top = null) =>
        Block(Outline.Polygon(sides, radius), height, paint, bevel, taper, edge, top);

    public MeshBuilder Cylinder(float radius, float height, Paint paint,
        float bevel = 0, float taper = 1, Paint? edge = null, Paint? top = null) =>
        Prism(12, radius, height, paint, bevel, taper, edge, top);

    public MeshBuilder Cone(float radius, float height, Paint paint, int sides = 8) =>
        Prism(sides, radius, height, paint, taper: 0);

    /// The upper half of a ball, stretched to its height.
    public MeshBuilder Dome(float radius, float height, Paint paint, int sides = 10, int rings = 3)
    {
        var profile = new Vector2[rings + 1];
        for (var i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / rings);
            profile[i] = new Vector2(cos * radius, sin * height);
        }
        profile[rings].X = 0;
        return Lathe(sides, paint, profile);
    }

    /// Round about the upright through its place: each corner of the profile is a radius and a height, from the ground up.
    public MeshBuilder Lathe(int sides, Paint paint, params ReadOnlySpan<Vector2> profile)
    {
        var below = Ring(Outline.Polygon(sides, profile[0].X), profile[0].Y);
        Cap(below, paint, isUpwards: false);
        foreach (var corner in profile[1..])
        {
            var above = Ring(Outline.Polygon(sides, corner.X), corner.Y);
            Band(below, above, paint);
            below = above;
        }
        Cap(below, paint, isUpwards: true);
        return this;
    }

    /// A ramp: nothing at the front, full height at the back.
    public MeshBuilder Wedge(float width, float height, float depth, Paint paint, float bevel = 0) =>
        Profile(width, paint, bevel, new(depth / 2, 0), new(-depth / 2, 0), new(-depth / 2, height));

    /// A shape as seen from the side, each corner a place forward and a height, that is `width` wide.
    public MeshBuilder Profile(float width, Paint paint, float bevel, params ReadOnlySpan<Vector2> corners)
    {
        // Lies on its side: what grows upwards goes to the right.
        var side = new Matrix4x4(0, 0, 1, 0, 1, 0, 0, 0, 0, 1, 0, 0, -width / 2, 0, 0, 1);
        Placed(side).Block(Outline.Directed(corners), width, paint, bevel, bothEnds: true);
        return this;
    }

    /// An outline on the ground, pulled up. The taper is the size of the top against the bottom.
    public MeshBuilder Block(Vector2[] outline, float height, Paint paint,
        float bevel = 0, float taper = 1, Paint? edge = null, Paint? top = null, bool bothEnds = false)
    {
        var light = edge ?? paint.Times(1.12f);
        var upper = Array.ConvertAll(outline, corner => corner * taper);
        var (bottom, shoulder) = (Ring(outline, bothEnds ? bevel : 0), Ring(upper, height - bevel));
        Band(bottom, shoulder, paint);
        if (bevel > 0)
        {
            var lid = Ring(Outline.Inset(upper, bevel), height);
            Band(shoulder, lid, light);
            shoulder = lid;
        }
        if (bevel > 0 && bothEnds)
        {
            var floor = Ring(Outline.Inset(outline, bevel), 0);
            Band(floor, bottom, light);
            bottom = floor;
        }
        Cap(bottom, paint, isUpwards: false);
        Cap(shoulder, top ?? paint, isUpwards: true);
        return this;
    }

    private MeshBuilder Placed(params Matrix4x4[] more) =>
        new(vertices, places.SelectMany(place => more.Select(added => added * place)).ToArray(), roughness);

    private static Vector3[] Ring(Vector2[] outline, float height) =>
        Array.ConvertAll(outline, corner => new Vector3(corner.X, height, corner.Y));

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
        foreach (var (a, b, c) in Outline.Triangles(Array.ConvertAll(ring, corner => new Vector2(corner.X, corner.Z))))
            if (isUpwards) Triangle(ring[a], ring[b], ring[c], paint);
            else Triangle(ring[c], ring[b], ring[a], paint);
    }

    private void Triangle(Vector3 a, Vector3 b, Vector3 c, Paint paint)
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

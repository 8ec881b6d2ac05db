/*
 * Checks the triangle meshes that MeshBuilder produces for a table of shapes and transformations.
 * Each row of Solids supplies a build action and the expected volume, and the single test walks
 * the resulting vertices three at a time. Shared edges show whether the surface is closed, while
 * normals and signed volume show which way it faces.
 */
namespace Skirmish.Engine.Tests.Rendering;

public sealed class MeshBuilderTests
{
    private static readonly Paint grey = new Color(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Volumes follow from the low-sided shapes: the 4-sided cone has a square base of area 2, so 2
    /// * 3 / 3 = 2. The ring is a square of area 8 less one of area 2, with height 1. The repeated
    /// box counts 3 * 2 copies of volume 2.
    /// </summary>
    public static TheoryData<string, Action<MeshBuilder>, float> Solids => new()
    {
        { "box", mesh => mesh.Box(1, 2, 3, grey), 6 },
        { "tapered box", mesh => mesh.Box(2, 3, 2, grey, taper: 0), 4 },
        { "bevelled box", mesh => mesh.Box(1, 1, 1, grey, bevel: 0.1), 0.9613f },
        { "hexagon", mesh => mesh.Prism(6, 1, 1, grey), 2.598f },
        { "cone", mesh => mesh.Cone(1, 3, grey, sides: 4), 2 },
        { "wedge", mesh => mesh.Wedge(2, 1, 3, grey), 3 },
        { "dome", mesh => mesh.Dome(1, 1, grey, sides: 64, rings: 32), 2.09f },
        { "ring", mesh => mesh.Lathe(4, grey, (2, 0), (2, 1), (1, 1), (1, 0), (2, 0)), 6 },
        { "bevelled profile", mesh => mesh.ExtrudeProfile(1, grey, 0.1, (0, 0), (0, 1), (1, 1), (1, 0)), 0.962f },
        { "hollowed profile", mesh => mesh.ExtrudeProfile(2, grey, 0, (0, 0), (0, 2), (1, 1), (2, 2), (2, 0)), 6 },
        { "mirrored", mesh => mesh.Mirrored().At(2, 0, 0).Rotated(30, 20, 10).Box(1, 1, 1, grey), 2 },
        { "repeated around", mesh => mesh.RepeatedAroundY(3).At(4, 0, 0).Repeated(2, 0, 0, 2).Scaled(1, 2, 1).Box(1, 1, 1, grey),
            12 },
        { "rough", mesh => mesh.Jittered(0.01).Dome(1, 1, grey, sides: 32, rings: 8), 2.04f },
    };

    /// <summary>A hole leaves an unpaired edge; flipped faces and misplaced vertices change the volume.</summary>
    [Theory, MemberData(nameof(Solids))]
    public void Solids_are_closed_and_face_outwards(string name, Action<MeshBuilder> build, float volume)
    {
        var builder = new MeshBuilder();
        build(builder);
        var vertices = builder.Build(name).Vertices;

        // Edges are directed and compared by exact position, so vertices that meet, jittered ones
        // included, must have identical coordinates.
        var edges = new HashSet<(Vector3, Vector3)>();
        var signedVolume = 0f;
        for (var i = 0; i < vertices.Count; i += 3)
        {
            var (a, b, c) = (vertices[i].Position, vertices[i + 1].Position, vertices[i + 2].Position);
            Assert.True(edges.Add((a, b)) && edges.Add((b, c)) && edges.Add((c, a)), "Duplicate edge.");
            // A triangle without area fails too, because its cross product is zero.
            Assert.True(Vector3.Dot(vertices[i].Normal, Vector3.Cross(b - a, c - a)) > 0);
            // Adds the signed tetrahedron between the origin and the triangle. Parts outside the
            // solid cancel out, and a solid turned inside out gives a negative sum.
            signedVolume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }
        // In a closed surface, the neighboring triangle runs along each edge in the opposite
        // direction.
        Assert.Equal(0, edges.Count(edge => !edges.Contains((edge.Item2, edge.Item1))));
        Assert.Equal(volume, signedVolume, volume * 0.03f);
    }
}

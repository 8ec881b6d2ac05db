/*
 * Puts the meshes of a scene on the screen with one raylib call for each model, to show what the
 * drawing costs alone. The constructor takes a snapshot of the camera, meshes and matrices, and
 * Play repeats Frame on it, so nothing that moves in the scene afterwards is seen.
 */
using Raylib_cs;
using Camera = Skirmish.Engine.Rendering.Camera;
using Mesh = Skirmish.Engine.Rendering.Mesh;
using Model = Skirmish.Engine.Rendering.Model;

namespace Skirmish.Bench;

/// What a good programmer writes in an afternoon to put the same meshes at the same places, with nothing else to do.
internal sealed unsafe class ByHand
{
    private readonly List<(Raylib_cs.Mesh Mesh, Matrix4x4[] Places)> kinds;
    /// <summary>
    /// Loading the material needs raylib's open window, and it happens before the constructor's
    /// body runs.
    /// </summary>
    private readonly Material material = Raylib.LoadMaterialDefault();
    private readonly Camera3D camera;

    public ByHand(Scene scene, Camera eye)
    {
        var place = eye.Transform;
        camera = new Camera3D(place.Position, place.Position + place.Forward, place.Up, eye.FieldOfView, CameraProjection.Perspective);
        // Grouping by mesh uploads each one once, however many models use it. The matrices are
        // transposed for raylib, which stores the translation the other way round.
        kinds = [.. scene.FindAll<Model>().Where(model => model.Mesh != null).GroupBy(model => model.Mesh!)
            .Select(kind => (Upload(kind.Key), kind.Select(model => Matrix4x4.Transpose(model.Transform.World)).ToArray()))];
    }

    /// Milliseconds of a frame, the best of several runs.
    public double Play() => Enumerable.Range(0, 20).Min(_ => Measure.Seconds(() =>
    {
        // Seconds for ten frames times 100 are milliseconds for one: 0.03 s gives 3 ms.
        for (var i = 0; i < 10; i++) Frame();
    })) * 100;

    private void Frame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(camera);
        foreach (var (mesh, places) in kinds)
            foreach (var place in places) Raylib.DrawMesh(mesh, material, place);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    private static Raylib_cs.Mesh Upload(Mesh mesh)
    {
        var copy = new Raylib_cs.Mesh(mesh.Vertices.Count, mesh.Vertices.Count / 3);
        copy.AllocVertices();
        copy.AllocColors();
        for (var i = 0; i < copy.VertexCount; i++)
        {
            var corner = mesh.Vertices[i];
            copy.VerticesAs<Vector3>()[i] = corner.Position;
            copy.ColorsAs<Raylib_cs.Color>()[i] = new Raylib_cs.Color(corner.Color.X, corner.Color.Y, corner.Color.Z, 1);
        }
        // The arrays must be filled by now, since this call copies them to the graphics card;
        // false marks the buffers as static.
        Raylib.UploadMesh(ref copy, false);
        return copy;
    }
}

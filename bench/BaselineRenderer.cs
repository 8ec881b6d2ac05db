/*
 * Draws the scene's meshes with bare raylib calls, as a yardstick for the engine's own frame. The
 * constructor copies the camera, the meshes and all world matrices once, and Run then draws only
 * from these copies. Later changes in the scene therefore don't show here, and no scene is walked
 * while the time runs.
 */
using Raylib_cs;
using Camera = Skirmish.Engine.Rendering.Camera;
using Mesh = Skirmish.Engine.Rendering.Mesh;
using Model = Skirmish.Engine.Rendering.Model;

namespace Skirmish.Bench;

/// <summary>The baseline: a plain raylib loop that draws the same meshes with one call each.</summary>
internal sealed unsafe class BaselineRenderer
{
    private readonly List<(Raylib_cs.Mesh Mesh, Matrix4x4[] Transforms)> batches;
    /// <summary>
    /// Field initializers run before the constructor's body, and this one needs raylib's graphics
    /// context, so a window must be open before an instance is created.
    /// </summary>
    private readonly Material material = Raylib.LoadMaterialDefault();
    private readonly Camera3D camera;

    public BaselineRenderer(Scene scene, Camera sceneCamera)
    {
        var transform = sceneCamera.Transform;
        camera = new Camera3D(transform.Position, transform.Position + transform.Forward, transform.Up, sceneCamera.FieldOfView,
            CameraProjection.Perspective);
        // Models that share a mesh share one upload but keep a matrix each. The transposition
        // turns the engine's matrices into the layout that raylib expects.
        batches = [.. scene.FindAll<Model>().Where(model => model.Mesh != null).GroupBy(model => model.Mesh!)
            .Select(group =>
            (Upload(group.Key), group.Select(model => Matrix4x4.Transpose(model.Transform.WorldMatrix)).ToArray()))];
    }

    /// <summary>Draws ten frames and returns the milliseconds per frame.</summary>
    public double Run() => Measure.Seconds(() =>
    {
        // Ten frames in s seconds are s * 1000 / 10 milliseconds each, hence the factor 100: 0.02
        // s gives 2 ms.
        for (var i = 0; i < 10; i++) Frame();
    }) * 100;

    private void Frame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(camera);
        foreach (var (mesh, transforms) in batches)
            foreach (var transform in transforms) Raylib.DrawMesh(mesh, material, transform);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    private static Raylib_cs.Mesh Upload(Mesh mesh)
    {
        // Three vertices in a row form a triangle, without an index buffer: 36 vertices make 12
        // triangles.
        var copy = new Raylib_cs.Mesh(mesh.Vertices.Count, mesh.Vertices.Count / 3);
        copy.AllocVertices();
        copy.AllocColors();
        for (var i = 0; i < copy.VertexCount; i++)
        {
            var vertex = mesh.Vertices[i];
            copy.VerticesAs<Vector3>()[i] = vertex.Position;
            copy.ColorsAs<Raylib_cs.Color>()[i] = new Raylib_cs.Color(vertex.Color.X, vertex.Color.Y, vertex.Color.Z, 1);
        }
        Raylib.UploadMesh(ref copy, false);
        return copy;
    }
}

/*
 * Turns a tree of models into one Skia image, seen through an orthographic camera sized to the
 * models. Render first gathers the enabled models into an instance list, in a space where the
 * tree's root sits at the origin. FitView then measures those instances and returns both the
 * camera and the height range for shadows, so it has to run between gathering and painting.
 * Painting goes to the portrait target of the display's painter, from which the pixels are read
 * back.
 */
using SkiaSharp;
using Skirmish.Engine.Device;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering;

/// <summary>
/// Renders models to images for cards and lists, with fixed studio lighting. A call takes about 10 ms, so cache the result.
/// </summary>
public static class Portrait
{
    private const int Samples = 8;

    private static readonly WorldEnvironment studio = new()
    {
        IsStudio = true,
        HazeDepth = 1000,
        WaterColor = Color.Clear,
        SunDirection = new Vector3(-0.55f, 0.9f, 0.75f),
        SunColor = new Color(1.2f, 1.16f, 1.06f),
        SkyColor = new Color(0.42f, 0.4f, 0.5f),
        GroundColor = new Color(0.36f, 0.22f, 0.26f),
    };

    /// <summary>
    /// Renders all models of a tree, fitted to the image. The tree need not be in a scene. At yaw 0 it faces the viewer; a
    /// positive yaw turns it to the right. Without a window the image is transparent.
    /// </summary>
    public static SKImage Render(SceneObject tree, int width, int height, Look? look = null, float yaw = 35, float pitch = 28)
    {
        var display = Host.Current.Display;
        if (display is not Window) return CreateEmpty(width, height);

        var models = new InstanceList();
        // Factors apply from left to right: the root's position and rotation are undone first,
        // then the yaw turns the tree about its own origin. The root's scale is kept.
        var toStudio = Matrix4x4.CreateTranslation(-tree.Transform.Position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(tree.Transform.Rotation))
            * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180);
        CollectInstances(tree, toStudio, look, models);

        var painter = display.GetResource<WorldPainter>();
        painter.PortraitTarget.Begin(width, height, Samples, Color.Clear);
        // The cast prevents integer division: 200 by 300 gives 0.67 instead of 0.
        var view = FitView(models, width / (float)height, pitch, out var heights);
        // The copy made by "with" carries this tree's heights and leaves the shared studio
        // settings unchanged.
        painter.Paint(painter.PortraitTarget, view, models, new EffectList(), studio with { ShadowHeights = heights }, time: 0);
        var image = painter.PortraitTarget.ReadPixels();
        WorldPainter.RestoreGlState(display);
        return image;
    }

    private static SKImage CreateEmpty(int width, int height)
    {
        // The snapshot stays valid after the surface is disposed.
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        return surface.Snapshot();
    }

    private static void CollectInstances(SceneObject sceneObject, in Matrix4x4 toStudio, Look? look, InstanceList instances)
    {
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Model { IsEnabled: true, Mesh: { } mesh } model) continue;
            instances.Begin(mesh);
            // A look passed by the caller replaces that of every model in the tree.
            instances.Add(sceneObject.Transform.WorldMatrix * toStudio, (look ?? model.Look).Packed);
        }
        // An inactive child drops out with its whole subtree. The root's own flag is not tested,
        // so an inactive root is still drawn.
        foreach (var child in sceneObject.ChildList)
            if (child.IsActiveSelf) CollectInstances(child, toStudio, look, instances);
    }

    /// <summary>An orthographic view from the front and above that fits all vertices.</summary>
    private static CameraView FitView(InstanceList models, float aspect, float pitch, out Vector2 heights)
    {
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        // At pitch 0 the camera looks along -z with y up; a larger pitch raises it. Its right axis
        // stays +x, which is why position.X serves as the horizontal coordinate below.
        Vector3 back = new(0, sin, cos), up = new(0, cos, -sin);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        heights = new Vector2(float.MaxValue, float.MinValue);
        foreach (ref readonly var batch in models.Batches)
        {
            // One instance per batch is enough because CollectInstances adds one after each Begin.
            ref readonly var instance = ref models.Instances[batch.First];
            foreach (var vertex in batch.Mesh.Vertices)
            {
                var (x, y, z) = (vertex.Position.X, vertex.Position.Y, vertex.Position.Z);
                var position = instance.Right * x + instance.Up * y + instance.Forward * z + instance.Position;
                var projected = new Vector2(position.X, Vector3.Dot(position, up));
                (min, max) = (Vector2.Min(min, projected), Vector2.Max(max, projected));
                // Shadows need the true height, not the one projected onto the tilted up axis.
                heights = new Vector2(Math.Min(heights.X, position.Y), Math.Max(heights.Y, position.Y));
            }
        }
        var size = max - min;
        // Widens the shorter side to the image's aspect, then adds a 4% margin. Bounds of 2 by 1
        // in a square image become 2.08 by 2.08.
        size = new Vector2(Math.Max(size.X, size.Y * aspect), Math.Max(size.Y, size.X / aspect)) * 1.04f;
        var center = (min + max) / 2;
        return new CameraView(new Vector3(center.X, 0, 0) + up * center.Y + back * 20, -back, up,
            CameraView.Orthographic(size, 0.1f, 60));
    }
}

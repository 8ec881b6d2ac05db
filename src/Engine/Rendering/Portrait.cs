using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Rendering;

/// Pictures of single things, drawn once for cards and lists.
public static class Portrait
{
    private const int Samples = 8;

    private static readonly Surroundings studio = new()
    {
        IsStudio = true,
        HazeDepth = 1000,
        Water = Color.Clear,
        SunDirection = new Vector3(-0.55f, 0.9f, 0.75f),
        Sun = new Color(1.2f, 1.16f, 1.06f),
        Sky = new Color(0.42f, 0.4f, 0.5f),
        Ground = new Color(0.36f, 0.22f, 0.26f),
    };

    /// All models of a tree, as large as the picture allows; it may be a template's and need not live. The yaw turns the
    /// thing from looking at the viewer towards the right. Without a window the picture is empty.
    public static SKImage Of(SceneObject tree, int width, int height, Look? look = null, float yaw = 35, float pitch = 28)
    {
        var display = Host.Current.Display;
        if (display is not Window) return Empty(width, height);

        var models = new InstanceList();
        var turn = Matrix4x4.CreateTranslation(-tree.Transform.Position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(tree.Transform.Rotation)) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180);
        Gather(tree, turn, look, models);

        var painter = display.Part<WorldPainter>();
        painter.Studio.Begin(width, height, Samples, Color.Clear);
        painter.Paint(painter.Studio, Facing(models, width / (float)height, pitch), models, new EffectList(), studio, time: 0);
        var picture = painter.Studio.Read();
        WorldPainter.Finish(display);
        return picture;
    }

    private static SKImage Empty(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        return surface.Snapshot();
    }

    private static void Gather(SceneObject sceneObject, in Matrix4x4 turn, Look? look, InstanceList into)
    {
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Model { IsEnabled: true, Mesh: { } mesh } model) continue;
            into.Begin(mesh);
            into.Add(sceneObject.Transform.World * turn, (look ?? model.Look).Packed);
        }
        foreach (var child in sceneObject.ChildList)
            if (child.IsActiveItself) Gather(child, turn, look, into);
    }

    /// An eye before and above that sees exactly all.
    private static Eye Facing(InstanceList models, float aspect, float pitch)
    {
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        Vector3 back = new(0, sin, cos), up = new(0, cos, -sin);
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var batch in models.Batches)
        {
            ref readonly var at = ref models.Instances[batch.First];
            foreach (var corner in batch.Mesh.Vertices)
            {
                var place = at.Right * corner.Position.X + at.Up * corner.Position.Y + at.Forward * corner.Position.Z + at.Position;
                var seen = new Vector2(place.X, Vector3.Dot(place, up));
                (least, most) = (Vector2.Min(least, seen), Vector2.Max(most, seen));
            }
        }
        var size = most - least;
        size = new Vector2(Math.Max(size.X, size.Y * aspect), Math.Max(size.Y, size.X / aspect)) * 1.04f;
        var middle = (least + most) / 2;
        return new Eye(new Vector3(middle.X, 0, 0) + up * middle.Y + back * 20, -back, up, Eye.Straight(size, 0.1f, 60));
    }
}

using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Rendering;

/// An eye of the world that looks along its forward. What it is set to show fills the page of the screens, whatever the
/// window's shape; the window shows more of the world beside it.
public sealed class Camera : WorldPart
{
    private const string MainTag = "MainCamera";

    private Eye view;
    private ViewInputs? viewInputs;

    /// From the page's bottom to its top, in degrees.
    public float FieldOfView { get; set; } = 60;

    /// Shows things equally large at any distance.
    public bool IsOrthographic { get; set; }

    /// World units from the page's bottom to its top, if orthographic.
    public float Height { get; set; } = 10;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 300;

    /// Cameras draw in this order, the later ones over the earlier.
    public int Depth { get; set; }

    /// A bit for each layer that it shows.
    public int Layers { get; set; } = ~0;

    /// The page's width for a height of 1.
    public static float Aspect => CanvasList.PageSize.X / CanvasList.PageSize.Y;

    /// <summary>
    /// The enabled camera tagged "MainCamera". During a scene change this is already the new scene's camera, even before it
    /// is activated.
    /// </summary>
    public static Camera? Main =>
        Host.Current.World.Cameras.Find(IsMain) ?? Host.Current.Scenes.FindAll<Camera>().FirstOrDefault(IsMain);

    /// <summary>The current matrices and frustum, recomputed only after a change.</summary>
    internal ref readonly Eye Eye
    {
        get
        {
            var canvases = Host.Current.Canvases;
            // The window's size in page heights.
            var size = canvases.WindowSize / (CanvasList.PageSize.Y * canvases.PixelsPerUnit);
            var inputs = new ViewInputs(Transform.World, size, IsOrthographic, FieldOfView, Height, Near, Far, Layers);
            if (viewInputs == inputs) return ref view;
            viewInputs = inputs;
            var projection = IsOrthographic
                ? Eye.Straight(size * Height, Near, Far)
                : Eye.Perspective(size * 2 * MathF.Tan(FieldOfView * MathF.PI / 360), Near, Far);
            view = new Eye(Transform.Position, Transform.Forward, Transform.Up, projection, Layers);
            return ref view;
        }
    }

    /// Where a point appears: pixels from the window's top left corner, and as z how far ahead it lies; below 0 is behind.
    public Vector3 ToScreen(Vector3 point) => Eye.ToScreen(point, Host.Current.Canvases.WindowSize);

    /// What lies under a pixel of the window.
    public Ray RayAt(Vector2 pixels)
    {
        var window = Host.Current.Canvases.WindowSize;
        return Eye.RayAt(new Vector2(pixels.X / window.X * 2 - 1, 1 - pixels.Y / window.Y * 2));
    }

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.World.Cameras.Add(this);
        else host.World.Cameras.Remove(this);
    }

    private static bool IsMain(Camera camera) => camera is { IsEnabled: true, Object: { Tag: MainTag, Scene.IsLoaded: true } };

    private readonly record struct ViewInputs(
        Matrix4x4 World, Vector2 Size, bool IsOrthographic, float FieldOfView, float Height, float Near, float Far, int Layers);
}

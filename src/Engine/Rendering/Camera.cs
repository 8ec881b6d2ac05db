using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Rendering;

/// <summary>
/// Looks along its transform's forward axis. The field of view applies to the reference page, so a window with another aspect
/// ratio shows more of the world around it.
/// </summary>
public sealed class Camera : WorldComponent
{
    private const string MainTag = "MainCamera";

    private CameraView view;
    private ViewInputs? viewInputs;

    /// <summary>Vertical angle across the reference page, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public bool IsOrthographic { get; set; }

    /// <summary>World units across the reference page's height. Used only when orthographic.</summary>
    public float OrthographicHeight { get; set; } = 10;

    /// <summary>Moves the whole picture to the right, by this part of the window's width.</summary>
    public float PictureShift { get; set; }

    public float NearClip { get; set; } = 0.3f;
    public float FarClip { get; set; } = 300;

    /// <summary>Draw order: a camera with a higher depth draws over one with a lower depth.</summary>
    public int Depth { get; set; }

    /// <summary>Replaces <see cref="Gpu.WorldRenderer.WorldEnvironment"/> in this camera's picture.</summary>
    public WorldEnvironment? Environment { get; set; }

    /// <summary>The reference page's width divided by its height.</summary>
    public static float Aspect => CanvasList.PageSize.X / CanvasList.PageSize.Y;

    /// <summary>
    /// The enabled camera tagged "MainCamera". During a scene change this is already the new scene's camera, even before it
    /// is activated.
    /// </summary>
    public static Camera? Main =>
        Host.Current.World.Cameras.Find(IsMain) ?? Host.Current.Scenes.FindAll<Camera>().FirstOrDefault(IsMain);

    /// <summary>The current matrices and frustum, recomputed only after a change.</summary>
    internal ref readonly CameraView View
    {
        get
        {
            var canvases = Host.Current.Canvases;
            // The window's size in page heights.
            var size = canvases.WindowSize / (CanvasList.PageSize.Y * canvases.PixelsPerUnit);
            var inputs = new ViewInputs(Transform.WorldMatrix, size, PictureShift, IsOrthographic, FieldOfView,
                OrthographicHeight, NearClip, FarClip, Host.Current.World.Bend);
            if (viewInputs == inputs) return ref view;
            viewInputs = inputs;
            var projection = IsOrthographic
                ? CameraView.Orthographic(size * OrthographicHeight, NearClip, FarClip)
                : CameraView.Perspective(size * 2 * MathF.Tan(FieldOfView * MathF.PI / 360), NearClip, FarClip);
            projection *= Matrix4x4.CreateTranslation(2 * PictureShift, 0, 0);
            view = new CameraView(Transform.Position, Transform.Forward, Transform.Up, projection, inputs.Bend);
            return ref view;
        }
    }

    /// <summary>
    /// Returns pixels from the window's top left corner. Z is the distance along the view direction, negative behind the camera.
    /// </summary>
    public Vector3 WorldToScreen(Vector3 point) => View.WorldToScreen(point, Host.Current.Canvases.WindowSize);

    /// <summary>Returns the world ray through a window pixel.</summary>
    public Ray ScreenPointToRay(Vector2 pixels)
    {
        var window = Host.Current.Canvases.WindowSize;
        return View.NdcToRay(new Vector2(pixels.X / window.X * 2 - 1, 1 - pixels.Y / window.Y * 2));
    }

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (isOn) host.World.Cameras.Add(this);
        else host.World.Cameras.Remove(this);
    }

    private static bool IsMain(Camera camera) => camera is { IsEnabled: true, Object: { Tag: MainTag, Scene.IsLoaded: true } };

    private readonly record struct ViewInputs(
        Matrix4x4 World, Vector2 Size, float PictureShift, bool IsOrthographic, float FieldOfView, float Height, float Near,
        float Far, WorldBend Bend);
}

using Skirmish.Engine.Input;

namespace Skirmish.Battle.Input;

/// Lets the player pull the battlefield about and look closer. The ground stays under the finger; let go, it glides on.
public sealed class TouchCamera : Component
{
    private const float Glide = 6;

    public Camera camera = null!;

    /// Fields of view, from the closest look to the widest.
    public float zoomMin = 14, zoomMax = 60;

    private Vector2? finger;
    private Vector3 speed;

    /// Between these it goes while it shows as much as it can; a closer look has more to go around.
    public Vector3 MinPosition { get; set; } = new(float.MinValue);
    public Vector3 MaxPosition { get; set; } = new(float.MaxValue);

    public Ray RayAt(Vector2 pixels) => camera.RayAt(pixels);

    /// Has the ground follow a finger until it is let go.
    public void Drag(Vector2 pixels)
    {
        var way = finger is { } before ? GroundUnder(before) - GroundUnder(pixels) : Vector3.Zero;
        finger = pixels;
        MoveBy(way);
        speed = Vector3.Lerp(speed, way / Math.Max(RealTime.Delta, 0.001f), 0.5f);
    }

    public void Release() => finger = null;

    /// Ends the glide.
    public void Stop() => speed = Vector3.Zero;

    protected override void Enabled() => Host.Current.Pointers.Zoomed.Subscribe(Zoom).UntilDisabled(this);

    protected override void Frame()
    {
        if (finger == null) MoveBy(speed * RealTime.Delta);
        speed *= MathF.Exp(-Glide * RealTime.Delta);
    }

    private void Zoom(Zoom zoom)
    {
        var point = GroundUnder(zoom.Around);
        camera.FieldOfView = Math.Clamp(camera.FieldOfView / zoom.Factor, Math.Min(zoomMin, zoomMax), zoomMax);
        MoveBy(point - GroundUnder(zoom.Around));
    }

    private void MoveBy(Vector3 way)
    {
        var hidden = ViewOf(zoomMax) - ViewOf(camera.FieldOfView);
        Transform.Position = Vector3.Clamp(Transform.Position + way, MinPosition - hidden, MaxPosition + hidden);
    }

    // From the middle of the page to its edges, where it looks at the ground.
    private Vector3 ViewOf(float fieldOfView)
    {
        var height = Transform.Position.Y / -Transform.Forward.Y * MathF.Tan(fieldOfView * MathF.PI / 360);
        var window = Host.Current.Canvases.WindowSize;
        return new Vector3(height * Math.Max(Camera.Aspect, window.X / window.Y), 0, height);
    }

    private Vector3 GroundUnder(Vector2 pixels) => RayAt(pixels).AtHeight(0);
}

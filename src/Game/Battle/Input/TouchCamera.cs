namespace Skirmish.Battle.Input;

/// <summary>Pans the battle camera. The ground stays under the dragging finger and keeps moving after release.</summary>
public sealed class TouchCamera : Component
{
    private const float Damping = 6;

    public Camera camera = null!;
    public TouchCameraZoom zoom = null!;

    private Vector2? dragPosition;
    private Vector3 velocity;

    /// <summary>
    /// The pan limits when fully zoomed out. Zooming in widens them. Where the minimum is above the maximum, the view stays
    /// centred.
    /// </summary>
    public Vector3 MinPosition { get; set; } = new(float.MinValue);
    public Vector3 MaxPosition { get; set; } = new(float.MaxValue);

    /// <summary>By how much the pan range grows from the widest view to the current one.</summary>
    private Vector3 ExtraRange => ViewExtents(zoom.zoomMax) - ViewExtents(camera.FieldOfView);

    /// <summary>Starts or continues a drag, which lasts until <see cref="Release"/>.</summary>
    public void Drag(Vector2 pixels)
    {
        // A resting finger repeats its position, which would lower the velocity too fast.
        if (pixels == dragPosition) return;
        var delta = dragPosition is { } previous ? GroundUnder(previous) - GroundUnder(pixels) : Vector3.Zero;
        dragPosition = pixels;
        MoveBy(delta);
        velocity = Vector3.Lerp(velocity, delta / Math.Max(RealTime.Delta, 0.001f), 0.5f);
    }

    public void Release() => dragPosition = null;

    /// <summary>Ends a drag and the movement that follows it.</summary>
    public void Stop()
    {
        Release();
        velocity = Vector3.Zero;
    }

    /// <summary>Sets the pan limits for the current field of view.</summary>
    public void SetLimits(Vector3 min, Vector3 max)
    {
        (MinPosition, MaxPosition) = (min + ExtraRange, max - ExtraRange);
    }

    public Vector3 GroundUnder(Vector2 pixels) => camera.ScreenPointToRay(pixels).GetPointAtHeight(0);

    /// <summary>Moves the camera as far as its limits allow.</summary>
    public void MoveBy(Vector3 delta)
    {
        var extraRange = ExtraRange;
        var (min, max) = (MinPosition - extraRange, MaxPosition + extraRange);
        var center = (min + max) / 2;
        Transform.Position = Vector3.Clamp(Transform.Position + delta, Vector3.Min(min, center), Vector3.Max(max, center));
    }

    protected override void OnUpdate()
    {
        if (dragPosition == null) MoveBy(velocity * RealTime.Delta);
        velocity *= MathF.Exp(-Damping * RealTime.Delta);
    }

    // Half the size of the visible ground area.
    private Vector3 ViewExtents(float fieldOfView)
    {
        var height = Transform.Position.Y / -Transform.Forward.Y * MathF.Tan(fieldOfView * MathF.PI / 360);
        var window = Host.Current.Canvases.WindowSize;
        return new Vector3(height * Math.Max(Camera.Aspect, window.X / window.Y), 0, height);
    }
}

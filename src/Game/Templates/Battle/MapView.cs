/*
 * Moves a camera over the plane y = 0 in response to pointer events. Drag and Zoom compare the
 * ground points under the finger before and after a change and pass the difference to MoveBy,
 * which keeps the ground point in the middle of the page within reach of a given centre. Drag also
 * updates a speed, with which Frame lets the map glide on once the finger is up.
 */
using Skirmish.Engine.Input;

namespace Skirmish.Templates.Battle;

/// Lets the player drag the map under this camera and zoom. The ground stays under the finger.
public sealed class MapView(Vector3 middle, Vector2 reach) : Component
{
    private const float Nearest = 8, Farthest = 30, Glide = 6;

    private Camera camera = null!;
    private Vector3 speed;
    private bool isHeld;

    /// The point of the ground in the middle of the page.
    private Vector3 Focus => GroundUnder(Host.Current.Canvases.WindowSize / 2);

    protected override void Created() => camera = Get<Camera>()!;

    protected override void Enabled()
    {
        var pointers = Host.Current.Pointers;
        pointers.Moved.Where(finger => !finger.IsOverInterface && finger.Id == 0).Subscribe(Drag).UntilDisabled(this);
        pointers.Up.Subscribe(_ => isHeld = false).UntilDisabled(this);
        pointers.Zoomed.Subscribe(Zoom).UntilDisabled(this);
    }

    protected override void Frame()
    {
        if (!isHeld) MoveBy(speed * RealTime.Delta);
        // The exponential makes the decay independent of the frame rate: after a sixth of a second
        // about 37 percent of the speed is left.
        speed *= MathF.Exp(-Glide * RealTime.Delta);
    }

    private void Drag(Finger finger)
    {
        isHeld = true;
        var way = GroundUnder(finger.Before) - GroundUnder(finger.Position);
        MoveBy(way);
        speed = Vector3.Lerp(speed, way / Math.Max(RealTime.Delta, 0.001f), 0.5f);
    }

    private void Zoom(Zoom zoom)
    {
        var (focus, point) = (Focus, GroundUnder(zoom.Around));
        var distance = Vector3.Distance(Transform.Position, focus);
        // At a distance of 20, a factor of 2 gives 10, while a factor of 4 would give 5 and is
        // held at 8.
        var wanted = Math.Clamp(distance / zoom.Factor, Nearest, Farthest);
        Transform.Position = focus - Transform.Forward * wanted;
        // The camera has moved by now, so this measures how far the ground slipped under the
        // fingers and shifts it back.
        MoveBy(point - GroundUnder(zoom.Around));
    }

    private void MoveBy(Vector3 way)
    {
        var focus = Focus;
        var target = Vector3.Clamp(focus + way, middle - new Vector3(reach.X, 0, reach.Y), middle + new Vector3(reach.X, 0, reach.Y));
        Transform.Position += (target - focus) with { Y = 0 };
    }

    private Vector3 GroundUnder(Vector2 pixels)
    {
        var ray = camera.RayAt(pixels);
        return ray.At(-ray.Origin.Y / ray.Direction.Y);
    }
}

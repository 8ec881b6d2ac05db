using Skirmish.Battle.Map.Views;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Units.Views;

/// <summary>
/// The power plate of a squad or boss. It glides above or below the plates of buildings that it would cover, and away from other
/// squads' plates.
/// </summary>
public sealed class SquadPlate : Component
{
    /// <summary>
    /// Shares of the remaining distance per second: past a building's plate, away from another squad's, and back from there.
    /// </summary>
    private const float GlideRate = 10, PushRate = 20, ReturnRate = 4;

    /// <summary>Starts the movement before the plates touch. In plate widths.</summary>
    private const float LookAhead = 0.3f;

    /// <summary>
    /// How far a plate has to be past the middle of a building's plate before it changes from below to above, or back. A fraction
    /// of the distance at which both touch.
    /// </summary>
    private const float SideTolerance = 0.25f;

    private Vector3 home;

    // In pixels, with y down.
    private Vector2 center, halfSize, push;
    private float lift, side;
    private bool isNew;

    public required Sign Sign { get; init; }

    /// <summary>In sign units.</summary>
    public required Vector2 Size { get; init; }

    public bool IsVisible => Sign.Object.IsActive;

    private Vector3 Home => Transform.Position + home;

    /// <summary>Locates the plate for this frame. Call it before the plates are moved.</summary>
    public void Locate(Camera camera)
    {
        var bounds = PlateBounds.OfSign(camera, Sign, Home, Size);
        halfSize = new Vector2(bounds.Width, bounds.Height) / 2;
        center = new Vector2(bounds.X, bounds.Y) + halfSize + push + new Vector2(0, lift);
    }

    /// <summary>Pushes both plates apart if they overlap.</summary>
    public void KeepClearOf(SquadPlate other)
    {
        var distance = other.center - center;
        var overlap = halfSize + other.halfSize - Vector2.Abs(distance);
        if (overlap.X <= 0 || overlap.Y <= 0) return;
        // A plate beside that of a building can only move sideways.
        var isSideways = overlap.X < overlap.Y || side != 0 || other.side != 0;
        var step = (isSideways
            ? new Vector2(distance.X < 0 ? -overlap.X : overlap.X, 0)
            : new Vector2(0, distance.Y < 0 ? -overlap.Y : overlap.Y)) / 2 * ShareOf(PushRate);
        push -= step;
        other.push += step;
    }

    /// <summary>Moves the plate one frame further, clear of the buildings' plates.</summary>
    public void Move(Camera camera, List<RectangleF> buildingPlates)
    {
        push *= 1 - ShareOf(ReturnRate);
        lift += (FindLift(buildingPlates) - lift) * (isNew ? 1 : ShareOf(GlideRate));
        isNew = false;
        var offset = push + new Vector2(0, lift);
        var view = camera.Transform;
        var right = Vector3.Cross(view.Forward, view.Up);
        Sign.Transform.Position = Home + (right * offset.X - view.Up * offset.Y) / PlateBounds.PixelsPerWorldUnit(camera, Home);
    }

    protected override void OnCreated() => home = Sign.Transform.LocalPosition;

    protected override void OnEnabled() => (push, lift, side, isNew) = (Vector2.Zero, 0, 0, true);

    private static float ShareOf(float rate) => 1 - MathF.Exp(-rate * RealTime.Delta);

    private float FindLift(List<RectangleF> buildingPlates)
    {
        var natural = center - new Vector2(0, lift);
        foreach (var plate in buildingPlates)
        {
            var plateHalf = new Vector2(plate.Width, plate.Height) / 2;
            var distance = natural - new Vector2(plate.X, plate.Y) - plateHalf;
            var reach = halfSize + plateHalf;
            if (Math.Abs(distance.X) > reach.X + halfSize.X * 2 * LookAhead || Math.Abs(distance.Y) > reach.Y) continue;
            if (side == 0 || Math.Abs(distance.Y) > reach.Y * SideTolerance) side = distance.Y < 0 ? -1 : 1;
            return side * reach.Y - distance.Y;
        }
        return side = 0;
    }
}

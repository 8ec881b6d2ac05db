using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Units.Damage;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Units.Views;

/// <summary>
/// The power plate of a squad or boss. It glides above or below the plates of buildings that it would cover, and away from other
/// squads' plates. In a crowd, one plate shows the sum of its owner's squads.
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

    /// <summary>The number of plates that must overlap another one before squads share a plate.</summary>
    private const int MinOverlaps = 2;

    /// <summary>The distance at which squads start to share a plate, and at which they stop. In plate sizes.</summary>
    private const float ShareDistance = 1, SplitDistance = 1.5f;

    private Vector3 home;

    // In pixels, with y down. The home centre is where the plate would be without others.
    private Vector2 homeCenter, center, halfSize, push;
    private float lift, side;
    private bool isNew, showsSum;
    private int overlaps, sum;
    private SquadPlate? shared;

    public required Sign Sign { get; init; }

    /// <summary>In sign units.</summary>
    public required Vector2 Size { get; init; }

    public bool IsVisible => Sign.Object.IsActive;

    /// <summary>Whether another plate shows the sum of both squads.</summary>
    public bool IsShared => shared != null;

    private Vector3 Home => Transform.Position + home;
    private bool IsBoss => Unit.damageableType == DamageableType.Boss;
    private Unit Unit => field ??= GetComponent<Unit>()!;

    /// <summary>Locates the plate for this frame. Call it before the plates are moved.</summary>
    public void Locate(Camera camera)
    {
        var bounds = PlateBounds.OfSign(camera, Sign, Home, Size);
        halfSize = new Vector2(bounds.Width, bounds.Height) / 2;
        homeCenter = new Vector2(bounds.X, bounds.Y) + halfSize;
        center = homeCenter + push + new Vector2(0, lift);
        overlaps = 0;
        sum = Unit.Power.Value;
    }

    /// <summary>Counts for both plates whether they overlap. Call it for each pair, before <see cref="Share"/>.</summary>
    public void CountOverlap(SquadPlate other)
    {
        if (!IsWithin(other, ShareDistance)) return;
        overlaps++;
        other.overlaps++;
    }

    /// <summary>Lets the first suitable plate show this squad's number, too.</summary>
    public void Share(List<SquadPlate> separatePlates)
    {
        var previous = shared;
        shared = null;
        foreach (var plate in separatePlates)
        {
            if (!CanShare(plate, wasShared: plate == previous)) continue;
            shared = plate;
            plate.sum += sum;
            return;
        }
    }

    /// <summary>Call it after <see cref="Share"/> was called for all plates.</summary>
    public void ShowNumber()
    {
        Sign.IsEnabled = !IsShared;
        // When the squads part, the plate glides out of the shared one.
        if (IsShared) push = shared!.center - homeCenter - new Vector2(0, lift);
        var isSum = sum != Unit.Power.Value;
        if (isSum || showsSum) Unit.power.powerView.Render(sum);
        showsSum = isSum;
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

    protected override void OnEnabled()
    {
        push = Vector2.Zero;
        lift = side = 0;
        isNew = true;
        showsSum = false;
        shared = null;
        Sign.IsEnabled = true;
    }

    private static float ShareOf(float rate) => 1 - MathF.Exp(-rate * RealTime.Delta);

    private bool CanShare(SquadPlate other, bool wasShared) =>
        Unit.Owner == other.Unit.Owner && !IsBoss && !other.IsBoss
        && (wasShared || Math.Max(overlaps, other.overlaps) >= MinOverlaps)
        && IsWithin(other, wasShared ? SplitDistance : ShareDistance);

    private bool IsWithin(SquadPlate other, float distance)
    {
        var offset = Vector2.Abs(other.homeCenter - homeCenter);
        var reach = (halfSize + other.halfSize) * distance;
        return offset.X < reach.X && offset.Y < reach.Y;
    }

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

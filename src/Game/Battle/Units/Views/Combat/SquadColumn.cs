namespace Skirmish.Battle.Units.Views.Combat;

/// <summary>
/// Draws a squad as a column that grows with its power: the leading vehicle and up to two rows of two copies of it. Each row
/// trails the one in front like a trailer, so the column bends around corners and follows ramps.
/// </summary>
public sealed class SquadColumn : Component
{
    private const int RowCount = 2;

    /// <summary>Per second.</summary>
    private const float GrowthRate = 5, SidestepRate = 4;

    /// <summary>The power at which each follower appears.</summary>
    private static readonly int[] thresholds = [3, 6, 11, 18];

    public Unit unit = null!;

    /// <summary>The root of the leading vehicle's models.</summary>
    public Model vehicle = null!;

    public Particles lossEffect = EffectPool.Template("Blast");
    public float rowSpacing, sideOffset;

    private readonly ModelCopies copies = new(thresholds.Length);
    private readonly Vector3[] rows = new Vector3[RowCount];
    private readonly (float Size, float Side)[] followers = new (float, float)[thresholds.Length];
    private bool isPlaced;

    public int VehicleCount => 1 + copies.Count;

    /// <summary>
    /// Converts a world position on the leader to the same position on another vehicle; the leader has index 0.
    /// </summary>
    public Vector3 ToVehicle(int index, Vector3 position) =>
        index == 0 ? position : Vector3.Transform(position, copies.Offsets[index - 1]);

    protected override void OnCreated()
    {
        foreach (var model in vehicle.Object.FindAllInChildren<Model>()) model.Copies = copies;
    }

    protected override void OnEnabled() => (copies.Count, isPlaced) = (0, false);

    protected override void OnLateUpdate()
    {
        var leader = Transform.Position;
        if (!isPlaced)
            for (var row = 0; row < RowCount; row++) rows[row] = leader - Transform.Forward * rowSpacing * (row + 1);
        isPlaced = true;
        UpdateCount();

        var (front, leaderInverse) = (leader, Quaternion.Conjugate(Transform.Rotation));
        for (var row = 0; row < RowCount; row++)
        {
            var gap = front - rows[row];
            var direction = gap.LengthSquared() > 1e-6f ? Vector3.Normalize(gap) : Transform.Forward;
            front = rows[row] = front - direction * rowSpacing;
            if (2 * row >= copies.Count) continue;
            var heading = Rotations.LookAlong(direction);
            var turn = Matrix4x4.CreateTranslation(-leader) * Matrix4x4.CreateFromQuaternion(heading * leaderInverse);
            var right = Vector3.Transform(Vector3.UnitX, heading);
            for (var i = 2 * row; i < Math.Min(2 * row + 2, copies.Count); i++) PlaceFollower(i, turn, front, right);
        }
    }

    private void UpdateCount()
    {
        var count = 0;
        while (count < thresholds.Length && unit.Power.Value >= thresholds[count]) count++;
        for (; copies.Count > count; copies.Count--)
            EffectPool.Play(lossEffect, ToVehicle(copies.Count, vehicle.Transform.Position) + Vector3.UnitY * 0.2f, scale: 0.7f);
        for (; copies.Count < count; copies.Count++) followers[copies.Count] = default;
    }

    private void PlaceFollower(int index, in Matrix4x4 turn, Vector3 rowCenter, Vector3 right)
    {
        // A vehicle that is alone in its row drives in the middle.
        var side = index % 2 == 1 ? -1 : index == copies.Count - 1 ? 0 : 1;
        ref var follower = ref followers[index];
        follower.Size = Math.Min(follower.Size + GrowthRate * GameTime.Delta, 1);
        follower.Side += Math.Clamp(side - follower.Side, -SidestepRate * GameTime.Delta, SidestepRate * GameTime.Delta);
        var offset = turn * Matrix4x4.CreateScale(Math.Max(follower.Size, 0.01f));
        offset.Translation += rowCenter + right * (follower.Side * sideOffset);
        copies.Offsets[index] = offset;
    }
}

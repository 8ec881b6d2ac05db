namespace Skirmish.Engine.Rendering;

/// <summary>A piece of raised terrain: an ellipse, or a hexagon with a corner towards the player.</summary>
public readonly record struct Mound(Vector3 Top, Vector2 Radius, bool IsHexagon = false)
{
    /// <summary>The distance to the outline; 0 inside.</summary>
    internal float DistanceTo(Vector2 point)
    {
        var offset = Vector2.Abs(point - new Vector2(Top.X, Top.Z));
        if (!IsHexagon) return Math.Max(0, offset.Length() * (1 - 1 / Math.Max((offset / Radius).Length(), 0.001f)));
        var slanted = new Vector2(0.5f, 0.866f);
        var normal = offset.X > Vector2.Dot(offset, slanted) ? Vector2.UnitX : slanted;
        var edgeDistance = Vector2.Dot(offset, normal) - Radius.X * 0.866f;
        var alongEdge = Math.Abs(offset.X * normal.Y - offset.Y * normal.X) - Radius.X / 2;
        return edgeDistance <= 0 ? 0 : new Vector2(edgeDistance, Math.Max(alongEdge, 0)).Length();
    }
}

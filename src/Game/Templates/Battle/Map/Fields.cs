/*
 * Prepares the fire and ice fields: each gets its effect values, a hover text, a model and a
 * trigger box.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Fields;

namespace Skirmish.Templates.Battle.Map;

internal static class Fields
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    [Template("Map/FireField.prefab", Label)]
    private static void FireField(FireImpactObstacle field)
    {
        field.impactRate = 0.5f;
        field.damage = 1;
        field.fireKey = "fire";
        field.Explained("explain_fire_field").Has(Structures.FireField()).With(Trigger());
    }

    [Template("Map/IceField.prefab", Label)]
    private static void IceField(IceImpactObstacle field)
    {
        field.speedMultiplier = 0.45f;
        field.Explained("explain_ice_field").Has(Structures.IceField()).With(Trigger());
    }

    /// <summary>
    /// Each call returns a new collider. Tile centres in a row are about 1.73 apart, so boxes 1.5
    /// wide leave a gap of 0.23 between neighbours.
    /// </summary>
    private static BoxCollider Trigger() => new() { Size = new Vector3(1.5f, 1, 1.5f) };
}

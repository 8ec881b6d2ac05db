/*
 * Picks the passability rule for a unit type and builds a new one on each call. Types not named in
 * the switch, including ones added later, get the height range of 0 to 10 on top of the extended
 * rule.
 */
using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Framework.Values;

namespace Skirmish.Templates.Battle.Map;

/// <summary>Terrain passability by unit type, regardless of owners.</summary>
public static class Terrain
{
    public static IPassable PassableFor(UnitType type) => type switch
    {
        UnitType.Helicopter => new EmptyPassable(),
        UnitType.Hovercraft => new HeightPassableExtended(),
        _ => new CompositePassable(new HeightPassableExtended(),
            new HeightPassable { minMaxPassableHeight = new RangedInt(0, 10) }),
    };
}

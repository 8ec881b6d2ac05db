using Skirmish.Battle.Units.Movement;
using Skirmish.Data;
using Skirmish.Templates.Models;
using Unit = Skirmish.Battle.Units.Unit;

namespace Skirmish.Templates.Battle;

internal static class Squads
{
    [Template("Units/Tank/Tank.prefab")]
    private static void Tank(Unit squad) =>
        squad.AsSquad(UnitType.Tank, Units.Vehicle("Tank").Root.Has(Effects.Dust().At(0, 0.05f, -0.25f)));

    [Template("Units/Helicopter/Helicopter.prefab")]
    private static void Helicopter(Unit squad) => squad.AsSquad(UnitType.Helicopter, Units.Vehicle("Helicopter").Root);

    [Template("Units/Hovercraft/Hovercraft.prefab")]
    private static void Hovercraft(Unit squad) =>
        squad.AsSquad(UnitType.Hovercraft, Units.Vehicle("Hovercraft").Root.Has(Effects.Spray().At(0, 0.05f, -0.25f)));

    [Template("Units/Buffer/Buffer.prefab")]
    private static void Buffer(Unit squad) =>
        squad.AsSquad(UnitType.Buffer, Units.Vehicle("Buffer").Root.Has(Effects.Dust().At(0, 0.05f, -0.25f)));

    // Ground and water units cannot pass the buildings of other owners.
    private static void AsSquad(this Unit squad, UnitType type, Model body)
    {
        var terrain = Terrain.PassableFor(type);
        squad.Passable = terrain.Type == PassableType.Air ? terrain : new CompositePassable(terrain, new OwnerBuildingPassable());
        squad.Has(body.Scaled(1.4f).Outlined()).WithSquadPower(height: 0.8f);
    }
}

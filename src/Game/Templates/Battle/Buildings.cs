/*
 * Sets up factories and towers as buildings that differ in unit type, sign and model. Each
 * template method composes a body and passes it to Makes, which tags the building with its
 * object's name, adds the turned and enlarged body, and attaches the factory and tile lock. Towers
 * go through Guards, which runs Makes and then switches off power growth.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// All that grows power and can be taken. Buildings look a little past the player, so that one sees two of their sides.
internal static class Buildings
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    /// <summary>
    /// The smoke is a child of the body, so it takes part in the turn and the scaling of 1.22 done
    /// in Makes: its height of 1.15 ends up at about 1.4.
    /// </summary>
    [Template("Map/TankFactory.prefab", Label)]
    private static void TankFactory(Building place) =>
        place.Makes(UnitType.Tank, "Tank", Shape("Factories/Tank").Has(Effects.Smoke().At(0.375f, 1.15f, -0.325f)));

    [Template("Map/HelicopterFactory.prefab", Label)]
    private static void HelicopterFactory(Building place) => place.Makes(UnitType.Helicopter, "Helicopter", Shape("Factories/Helicopter"));

    [Template("Map/HovercraftFactory.prefab", Label)]
    private static void HovercraftFactory(Building place) =>
        place.Makes(UnitType.Hovercraft, "Fan", Shape("Factories/Hovercraft").Has(Units.Propeller(0.14f).At(0, 0.54f, 0.29f)));

    [Template("Map/BufferFactory.prefab", Label)]
    private static void BufferFactory(Building place) => place.Makes(UnitType.Buffer, "Radar", Shape("Factories/Buffer")
        .Has(Shape("Factories/Dish").At(0, 0.65f, 0).With(new Spin(Vector3.UnitY, 30))));

    [Template("Map/CannonTower.prefab", Label)]
    private static void CannonTower(Building place) =>
        place.Guards("ChessRook", Shape("Towers/Cannon").Has(Shape("Towers/CannonTurret").At(0, 0.9f, 0)));

    [Template("Map/RocketTower.prefab", Label)]
    private static void RocketTower(Building place) =>
        place.Guards("RocketLaunch", Shape("Towers/Rocket").Has(Shape("Towers/RocketTurret").At(0, 0.99f, 0)));

    /// Rules know the kind of a building by its name or by its tag.
    private static void Makes(this Building place, UnitType unitType, string glyph, Model body) => place.Tagged(place.Object.Name)
        .Has(body.Turned(-20).Scaled(1.22f).Outlined()).Occupied(height: 1.9f, glyph)
        .With(new UnitsFactory { UnitType = unitType }, new TileLocker());

    /// Towers gain no power of their own.
    private static void Guards(this Building place, string glyph, Model body)
    {
        // Makes comes first because the next line expects an OccupiedComponent on the building.
        // Towers thereby also get a UnitsFactory, set to Tank.
        place.Makes(UnitType.Tank, glyph, body);
        place.Get<OccupiedComponent>()!.canPowerGrowth = false;
    }
}

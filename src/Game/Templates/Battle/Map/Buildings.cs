/*
 * Defines the four factories and the shared AsFactory step, which other templates can call too.
 * AsFactory tags the building with its object's name, adds the body and power display, and
 * attaches the factory, collider and effect views. The capture and hit views get the same body
 * that is shown, so their effects act on the visible model. The damage observer looks for a Sign
 * among the children, so one must exist by the time the last With call is prepared.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using Skirmish.Templates.Battle.Vfx;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Map;

/// <summary>Factories. The models of all buildings are rotated slightly, so that two walls are visible.</summary>
internal static class Buildings
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    [Template("Map/TankFactory.prefab", Label)]
    private static void TankFactory(Building building) =>
        building.AsFactory(UnitType.Tank, "Tank", Shape("Factories/Tank").Has(Effects.Smoke().At(0.375f, 1.15f, -0.325f)));

    [Template("Map/HelicopterFactory.prefab", Label)]
    private static void HelicopterFactory(Building building) =>
        building.AsFactory(UnitType.Helicopter, "Helicopter", Shape("Factories/Helicopter"));

    /// <summary>
    /// The propeller sits on the body and shares its scaling of 1.22, so its height of 0.54 becomes
    /// about 0.66 on the map.
    /// </summary>
    [Template("Map/HovercraftFactory.prefab", Label)]
    private static void HovercraftFactory(Building building) =>
        building.AsFactory(UnitType.Hovercraft, "Fan",
            Shape("Factories/Hovercraft").Has(Units.Propeller(0.14f).At(0, 0.54f, 0.29f)));

    /// <summary>
    /// Only the dish carries the Spin, so it turns about its own upright axis while the rest of the
    /// building stands still.
    /// </summary>
    [Template("Map/BufferFactory.prefab", Label)]
    private static void BufferFactory(Building building) => building.AsFactory(UnitType.Buffer, "Radar", Shape("Factories/Buffer")
        .Has(Shape("Factories/Dish").At(0, 0.65f, 0).With(new Spin(Vector3.UnitY, 30))));

    /// <summary>Game rules identify the building type by the object's name or tag.</summary>
    public static void AsFactory(this Building building, UnitType unitType, string glyph, Model body) =>
        building.Tagged(building.Object.Name)
            .Has(body.Rotated(-20).Scaled(1.22f).Outlined()).WithBuildingPower(height: 1.9f, glyph)
            .With(new UnitsFactory { UnitType = unitType }, new TileLocker(), new SphereCollider { Radius = 0.7f })
            .With(new CaptureView { body = body }, new HitView { body = body, minFlashLoss = 2 }, new OutlineController(),
                new DamageObserver { parent = building.Object.FindInChildren<Sign>()!.Transform });
}

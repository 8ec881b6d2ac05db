using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// Buildings, put together from their models. They look towards the player.
public static class Buildings
{
    public static Model TankFactory(Look owner) => Shape("Factories/Tank", owner).Has(Effects.Smoke().At(0.375f, 1.15f, -0.325f));

    public static Model HelicopterFactory(Look owner) => Shape("Factories/Helicopter", owner);

    public static Model HovercraftFactory(Look owner) =>
        Shape("Factories/Hovercraft", owner).Has(Units.Propeller(0.14f).At(0, 0.54f, 0.29f));

    public static Model BufferFactory(Look owner) =>
        Shape("Factories/Buffer", owner).Has(Shape("Factories/Dish", owner).At(0, 0.65f, 0).With(new Spin(Vector3.UnitY, 30)));

    public static Model CannonTower(Look owner) => Shape("Towers/Cannon", owner).Has(Shape("Towers/CannonTurret", owner).At(0, 0.9f, 0));

    public static Model RocketTower(Look owner) => Shape("Towers/Rocket", owner).Has(Shape("Towers/RocketTurret", owner).At(0, 0.99f, 0));
}

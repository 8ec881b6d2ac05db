using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// Buildings, put together from their models. They look towards the player.
public static class Buildings
{
    public static Model TankFactory(Look owner) => Shape("Factories/Tank", owner);

    public static Model HelicopterFactory(Look owner) => Shape("Factories/Helicopter", owner);

    public static Model HovercraftFactory(Look owner) =>
        Shape("Factories/Hovercraft", owner).Has(Units.Propeller(0.11f).At(0, 0.43f, 0.23f));

    public static Model BufferFactory(Look owner) =>
        Shape("Factories/Buffer", owner).Has(Shape("Factories/Dish", owner).At(0, 0.5f, 0).With(new Spin(Vector3.UnitY, 30)));

    public static Model CannonTower(Look owner) => Shape("Towers/Cannon", owner).Has(Shape("Towers/CannonTurret", owner).At(0, 0.74f, 0));

    public static Model RocketTower(Look owner) => Shape("Towers/Rocket", owner).Has(Shape("Towers/RocketTurret", owner).At(0, 0.79f, 0));
}

using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// <summary>Assembles the models of single vehicles. They face +z, with the origin on the ground.</summary>
public static class Units
{
    public static Model Tank(Look owner) => TankWithTurret("TankTurret", owner);
    public static Model Mortar(Look owner) => TankWithTurret("MortarTurret", owner);
    public static Model Frost(Look owner) => TankWithTurret("FrostTurret", owner);
    public static Model Storm(Look owner) => TankWithTurret("StormTurret", owner);

    public static Model Helicopter(Look owner) =>
        Shape("Units/Helicopter", owner).Has(Shape("Units/Rotor").At(0, 0.36f, -0.02f).With(new Spin(Vector3.UnitY, 900)));

    public static Model Hovercraft(Look owner) =>
        Shape("Units/Hovercraft", owner).Has(Propeller(0.085f).At(0, 0.23f, -0.21f).Rotated(180));

    public static Model Buffer(Look owner) =>
        Shape("Units/Buffer", owner).Has(Shape("Units/BufferDish", owner).At(0, 0.23f, -0.08f).With(new Spin(Vector3.UnitY, 60)));

    public static Model Medic(Look owner) => Shape("Units/Medic", owner);

    public static Model Plane(Look owner) => Shape("Units/Plane", owner)
        .Has(Propeller(0.2f).At(0.33f, -0.01f, 0.3f), Propeller(0.2f).At(-0.33f, -0.01f, 0.3f));

    public static Model Propeller(float radius) => Shape("Units/Propeller").Scaled(radius).With(new Spin(Vector3.UnitZ, 700));

    private static Model TankWithTurret(string turret, Look owner) =>
        Shape("Units/Tank", owner).Has(Shape($"Units/{turret}", owner).At(0, 0.19f, -0.02f));
}

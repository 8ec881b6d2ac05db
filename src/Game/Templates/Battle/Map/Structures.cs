using Skirmish.Templates.Battle.Vfx;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Map;

/// <summary>Assembles the models of towers, bonuses and fields.</summary>
public static class Structures
{
    public static GunRig CannonTower() => Tower("Cannon", turretHeight: 0.9f, muzzle: new Vector3(0, 0.2f, 0.68f));

    public static GunRig RocketTower() => Tower("Rocket", turretHeight: 0.99f, muzzle: new Vector3(0, 0.3f, 0.22f));

    /// <summary>The turret has four barrels, 90 degrees apart; the muzzle belongs to the one that points along +z.</summary>
    public static GunRig FlakTower() => Tower("Flak", turretHeight: 0.62f, muzzle: new Vector3(0, 0.16f, 0.66f));

    public static Model BuffTower() =>
        Shape("Towers/Buff").Has(Shape("Towers/BuffCrystal").At(0, 0.72f, 0).With(new Spin(Vector3.UnitY, 50)));

    /// <summary>The pad that every bonus stands on. It stays when the bonus is collected.</summary>
    public static Model BonusPad() => Shape("Bonuses/Pad").Scaled(1.2f);

    public static Model PowerBonus() =>
        Shape("Bonuses/Power").At(0, 0.15f, 0).Scaled(1.3f).Outlined().With(new Spin(Vector3.UnitY, 70));

    public static Model SquadBonus() =>
        Shape("Bonuses/Squad").At(0, 0.08f, 0).Scaled(1.25f).Outlined().With(new Spin(Vector3.UnitY, 25));

    /// <summary>The root hovers above its origin; the whole drone turns to its target.</summary>
    public static GunRig Drone()
    {
        var body = Shape("Bonuses/Drone").At(0, 0.75f, 0).Scaled(1.25f).Has([.. Footprint.Rectangle(0.5f, 0.5f)
            .Select(corner => Shape("Bonuses/DroneRotor").At(corner.X, 0.06f, corner.Y).With(new Spin(Vector3.UnitY, 900)))]);
        return GunRig.Create(new Model().Named("Drone").Has(body).Outlined(), body, new Vector3(0, -0.1f, 0.3f));
    }

    public static Model FireField() => Shape("Fields/Fire").Has(Effects.FieldFlames());

    public static Model IceField() => Shape("Fields/Ice").Has(Effects.FieldFrost());

    private static GunRig Tower(string name, float turretHeight, Vector3 muzzle)
    {
        var turret = Shape($"Towers/{name}Turret").At(0, turretHeight, 0);
        return GunRig.Create(Shape($"Towers/{name}").Has(turret), turret, muzzle);
    }
}

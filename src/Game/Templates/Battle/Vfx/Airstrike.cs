using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Templates.Models;
using Skirmish.Templates.Models.Vehicles;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

internal static class Airstrike
{
    /// <summary>The planes come in from the player's side of the map, at an angle.</summary>
    private const float Heading = 140;

    public static Model SpinningMark() => Shapes.Shape("Shots/TargetMark").At(0, 0.12f, 0).With(new Spin(Vector3.UnitY, 140));

    [Template("Effects/AirstrikeTarget.prefab")]
    private static void Target(AirstrikeView strike) => strike.Rotated(Heading).Has(
        strike.mark = SpinningMark(),
        strike.plane = Units.Plane(new Look { Tint = Owners[0] }).Scaled(1.5f).Outlined().Has(Contrail(-0.76f), Contrail(0.76f)),
        strike.bomb = Shapes.Shape("Shots/Rocket").Scaled(3).Rotated(0, 40).Outlined().Inactive());

    [Template("Effects/AirstrikeBlast.prefab")]
    private static void Blast(SceneObject effect) => effect.Layers(
        Clouds(9, 0.9f, 1.5f, Iron.WithAlpha(0.8f), Steel.WithAlpha(0.7f), Concrete.WithAlpha(0.4f)) with { Gravity = -5 },
        Shockwave(4, Haze.WithAlpha(0.6f)), Clouds(16, 0.95f, 0.7f, Lamp, Ember, Danger, Iron), Sparks(14, 10, Lamp),
        Flash(3.2f, Lamp, seconds: 0.2f), Chunks(10, Earth)).DestroyedAtEnd();

    [Asset("Models/Shots/TargetMark")]
    private static Mesh TargetMark()
    {
        var mark = new MeshBuilder();
        mark.Ring(0.85, 0.06, Snow, sides: 20);
        mark.Ring(0.72, 0.07, Danger, sides: 20);
        mark.RepeatedAroundY(4).Wing(0.09, Danger, (0, 0.5), (0.2, 1.12), (-0.2, 1.12));
        return mark.Build("Target mark");
    }

    private static Trail Contrail(float x) => new Trail { Width = 0.12f, Lifetime = 0.35f }.At(x, 0, -0.1f);
}

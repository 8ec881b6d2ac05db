using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Projectile models with their trails. They face +z.</summary>
public static class Shots
{
    public static Model Bullet() => Shot("Bullet", scale: 2.2f, Lamp, width: 0.11f, seconds: 0.12f);

    public static Model Shell() => Shot("Shell", scale: 2.2f, Haze, width: 0.16f, seconds: 0.25f);

    public static Model Rocket() => Shot("Rocket", scale: 2.2f, Snow, width: 0.2f, seconds: 0.45f);

    public static Model Icicle() => Shot("Icicle", scale: 2.2f, Ice, width: 0.16f, seconds: 0.25f);

    private static Model Shot(string mesh, float scale, Color trail, float width, float seconds) =>
        Shape($"Shots/{mesh}").Scaled(scale)
            .With(new Trail { Width = width, Lifetime = seconds, Colors = Gradient.Of(trail.WithAlpha(0), trail) });
}

using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Projectile models with their trails. They face +z.</summary>
public static class Shots
{
    public static Model Bullet(float scale = 1) => Shot("Bullet", scale, Lamp, width: 0.11f, seconds: 0.12f);

    public static Model Shell(float scale = 1) => Shot("Shell", scale, Haze, width: 0.16f, seconds: 0.25f);

    public static Model Rocket(float scale = 1) => Shot("Rocket", scale, Snow, width: 0.2f, seconds: 0.45f);

    public static Model Icicle(float scale = 1) => Shot("Icicle", scale, Ice, width: 0.16f, seconds: 0.25f);

    private static Model Shot(string mesh, float scale, Color trail, float width, float seconds) =>
        Shape($"Shots/{mesh}").Scaled(scale * 2.2f)
            .With(new Trail { Width = width * scale, Lifetime = seconds, Colors = Gradient.Of(trail.WithAlpha(0), trail) });
}

using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Explosions and other one-shot effects on the map. Each plays once and then destroys itself.</summary>
internal static class Explosions
{
    private static readonly ParticleStyle
        smoke = Clouds(6, 0.55f, 1.2f, Iron.WithAlpha(0.8f), Steel.WithAlpha(0.7f),
            Concrete.WithAlpha(0.4f)) with
        { Gravity = -4 },
        fireball = Clouds(11, 0.6f, 0.55f, Snow, Lamp, Ember, Danger, Iron);

    [Template("Effects/Blast.prefab")]
    private static void Blast(SceneObject effect) =>
        effect.Layers(smoke, Shockwave(2, Haze), fireball, Sparks(8, 6, Lamp), Flash(1.6f, Lamp), Chunks(6, Iron))
            .DestroyedAtEnd();

    /// <summary>An area hit with a diameter of 1; the projectile scales it to its area.</summary>
    [Template("Effects/AreaBlast.prefab")]
    private static void AreaBlast(SceneObject effect) => effect.Layers(
        Shockwave(1.1f, Ember), Clouds(9, 0.24f, 0.45f, Snow, Lamp, Ember, Danger), Flash(0.7f, Lamp)).DestroyedAtEnd();

    [Template("Effects/LastStrike.prefab")]
    private static void LastStrike(SceneObject effect) => effect.Layers(
        Shockwave(3.4f, Danger, seconds: 0.6f), Shockwave(2.4f, Lamp),
        fireball with { Bursts = [new Burst(22)], Emitter = Emitter.Ring(0.3f), Speed = 6 },
        fireball with { Emitter = Emitter.Cone(8), Speed = new RandomRange(2, 9) }, Flash(3, Ember, seconds: 0.25f))
            .DestroyedAtEnd();

    /// <summary>White, so that it can be tinted in the new owner's colour.</summary>
    [Template("Effects/Capture.prefab")]
    private static void Capture(SceneObject effect) => effect.Layers(
        Shockwave(7.5f, Color.White, seconds: 0.75f), Stars(12, radius: 1.1f, Color.White),
        Chunks(18, Color.White) with { Speed = new RandomRange(4, 6.5f), Lifetime = 1.1f }).DestroyedAtEnd();

    [Template("Effects/Collect.prefab")]
    private static void Collect(SceneObject effect) =>
        effect.Layers(Shockwave(2.6f, Lamp), Stars(14, radius: 0.6f, Gold), Chunks(8, Gold)).DestroyedAtEnd();
}

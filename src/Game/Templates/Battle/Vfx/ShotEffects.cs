using Skirmish.Battle.Units.Views.Combat;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Muzzle flashes, tracers and impacts of direct shots.</summary>
internal static class ShotEffects
{
    private const float Flight = ShotView.FlightSeconds;

    [Template("Effects/Muzzle.prefab")]
    private static void Muzzle(SceneObject effect) =>
        effect.Layers(Clouds(2, 0.22f, 0.4f, Lamp, Haze.WithAlpha(0.8f), Haze.WithAlpha(0.4f)),
            Flash(0.62f, Gold, seconds: 0.12f));

    /// <summary>White, so that the emission can tint it.</summary>
    [Template("Effects/Tracer.prefab")]
    private static void Tracer(SceneObject effect) => effect.Layers(
        Streak(0.17f, 3.2f, new Color(0.9f, 0.9f, 0.9f), Flight),
            Streak(0.09f, 4.5f, Color.White, Flight) with { IsAdditive = true });

    /// <summary>Two rings that follow a streak.</summary>
    [Template("Effects/TwinTracer.prefab")]
    private static void TwinTracer(SceneObject effect) => effect.Layers(
        Streak(0.13f, 4, Color.White, Flight),
        Streak(0.42f, 0.5f, Color.White, Flight) with
        {
            Shape = ParticleShape.Ring,
            Bursts = [new(1, At: 0.02f), new(1, At: 0.05f)]
        });

    [Template("Effects/FlameTracer.prefab")]
    private static void FlameTracer(SceneObject effect) => effect.Layers(Clouds(1, 0.5f, Flight, Lamp, Ember, Danger) with
    {
        Bursts = [.. Enumerable.Range(0, 8).Select(i => new Burst(1, At: i * 0.025f))],
        Drag = 0,
        Speed = 0.6f,
        Lifetime = Flight,
        SizeOverLife = Curve.Linear((0, 0.3f), (1, 1.1f)),
    });

    [Template("Effects/IceTracer.prefab")]
    private static void IceTracer(SceneObject effect) => effect.Layers(
        Streak(0.42f, 2.4f, Plasma, Flight) with { Shape = ParticleShape.Spark },
        Streak(0.24f, 2.4f, Snow, Flight) with { Shape = ParticleShape.Spark });

    [Template("Effects/Hit.prefab")]
    private static void Hit(SceneObject effect) =>
        effect.Layers(Clouds(2, 0.3f, 0.3f, Lamp, Ember, Danger), Sparks(3, 4, Gold), Flash(0.75f, Gold));

    [Template("Effects/CriticalHit.prefab")]
    private static void CriticalHit(SceneObject effect) => effect.Layers(
        Sparks(8, 7, Danger), Flash(2, Danger, seconds: 0.3f), Flash(1.3f, Gold, seconds: 0.3f));

    [Template("Effects/FlameHit.prefab")]
    private static void FlameHit(SceneObject effect) => effect.Layers(Clouds(5, 0.42f, 0.5f, Lamp, Ember, Danger));

    [Template("Effects/IceHit.prefab")]
    private static void IceHit(SceneObject effect) => effect.Layers(Shockwave(1.7f, Foam), Chunks(5, Plasma), Flash(1, Ice));
}

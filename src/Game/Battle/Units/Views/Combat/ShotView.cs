using Skirmish.Battle.Units.Fighters;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Combat;

/// <param name="Tint">The colour of the tracer.</param>
/// <param name="Sound">Played in addition to the weapon's own sound.</param>
public sealed record ShotLook(Particles Tracer, Color Tint, float Scale, Particles Impact, AudioKey Sound = default);

/// <summary>Shows each direct shot of a squad: a muzzle flash and a tracer from several vehicles, and their impacts.</summary>
public sealed class ShotView : Component
{
    /// <summary>The lifetime that tracer particles must have.</summary>
    public const float FlightSeconds = 0.17f;

    private const int MaxShooters = 3;
    private const float VolleyInterval = 0.07f, TargetHeight = 0.3f, Spread = 0.2f;

    public SquadColumn? column;
    public SceneObject muzzle = null!;
    public Particles muzzleFlash = EffectPool.Template("Muzzle");

    /// <summary>The leader fires real projectiles, so its plain shots need no tracer.</summary>
    public bool hasProjectiles;

    /// <summary>The first entry whose strikes all took effect applies; the last entry should have none.</summary>
    public required IReadOnlyList<(Strikes Strikes, ShotLook Look)> Looks { get; init; }

    protected override void OnCreated() => GetComponent<IObservable<ShotData>>()!.Subscribe(Show).UntilDestroyed(this);

    private void Show(ShotData shot)
    {
        var look = FindLook(shot.Strikes);
        if (look.Sound.Key != null) look.Sound.Play();
        var target = (shot.Target.Object.GetComponent<HitView>()?.body.Transform.Position ?? shot.Target.Position)
            + Vector3.UnitY * TargetHeight;

        // An ability's shot comes from the leader alone, so that it stands out from a volley.
        var shooters = shot.Strikes == Strikes.None ? Math.Min(column?.VehicleCount ?? 1, MaxShooters) : 1;
        for (var i = 0; i < shooters; i++)
        {
            var from = column?.ToVehicle(i, muzzle.Transform.Position) ?? muzzle.Transform.Position;
            var to = target + new Vector3(MathF.Sin(i * 4), 0, MathF.Sin(i * 2)) * Spread;
            var start = new Emission(from) { Delay = i * VolleyInterval };
            EffectPool.Play(muzzleFlash, start);
            if (i == 0 && hasProjectiles && (shot.Strikes & Strikes.Multi) == 0) continue;
            EffectPool.Play(look.Tracer,
                start with { Velocity = (to - from) / FlightSeconds, Tint = look.Tint, Scale = look.Scale });
            EffectPool.Play(look.Impact, new Emission(to) { Delay = start.Delay + FlightSeconds });
        }
    }

    private ShotLook FindLook(Strikes strikes)
    {
        var index = 0;
        while (index < Looks.Count - 1 && (strikes & Looks[index].Strikes) != Looks[index].Strikes) index++;
        return Looks[index].Look;
    }
}

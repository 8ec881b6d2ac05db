using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Engine.Audio;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using static Skirmish.AutoBattle.Simulation.Effects.ViewEffectComponent;

namespace Skirmish.AutoBattle.Views;

/// <summary>Only plays a sound.</summary>
public sealed class AudioKeyAbilityView : BaseAbilityView
{
    public AudioKey key;

    public override bool EndsWithTarget => true;

    protected override void Render(int source, int target, AbilityViewArgs args) => key.Play();

    protected override float GetDuration(in InternalAbility ability) => float.PositiveInfinity;
}

/// <summary>Only plays the sound source of its object.</summary>
public sealed class AudioSourceAbilityView : BaseAbilityView
{
    public SoundSource audio = null!;

    public override bool EndsWithTarget => true;

    protected override void Render(int source, int target, AbilityViewArgs args) => audio.Voice.Play();

    protected override float GetDuration(in InternalAbility ability) => float.PositiveInfinity;
}

/// <summary>Changes the look of the unit itself.</summary>
public sealed class CommonAbilityView : BaseAbilityView
{
    internal EffectType effectType;

    protected override void Render(int source, int target, AbilityViewArgs args)
    {
        var seconds = args.Ability.ApplyInterval > 0 ? args.Ability.ApplyInterval : args.Ability.Duration;
        new EffectRequestHandler<ViewEffectComponent>(args.World)
            .Create(args.Source, args.Target, new ViewEffectComponent(effectType, seconds));
    }

    protected override float GetDuration(in InternalAbility ability) => ability.Duration;
}

/// <summary>Particles, or other effects, at the target.</summary>
public sealed class ParticleAbilityView : BaseAbilityView, IReturnable
{
    public ParticleSettings[] particles = [];

    private VehicleView? anchor;

    public override bool EndsWithTarget => Array.Exists(particles, settings => settings.IsLocal);

    public void Return()
    {
        foreach (var settings in particles) settings.ParticleSystem.Stop();
    }

    public async Task BeforeUnloadTask(CancellationToken token)
    {
        await GameTime.Delay(particles.Max(settings => settings.DestroyDelay), token);
        await Frames.Until(() => !Array.Exists(particles, settings => settings.ParticleSystem.IsPlaying), token);
    }

    protected override void Render(int source, int target, AbilityViewArgs args)
    {
        anchor = args.World.GetView(target);
        foreach (var settings in particles)
        {
            var system = settings.ParticleSystem;
            system.Transform.Position = settings.IsLocal ? anchor.Center : anchor.Transform.Position;
            if (settings.CanScale) system.Transform.LocalScale = new Vector3(args.Ability.Radius);
            system.Restart();
        }
    }

    protected override void Follow()
    {
        foreach (var settings in particles)
            if (settings.IsLocal) settings.ParticleSystem.Transform.Position = anchor!.Center;
    }

    public sealed class ParticleSettings
    {
        /// <summary>The effect follows the target and ends with it; otherwise it stays where it began.</summary>
        public bool IsLocal { get; init; }

        /// <summary>The effect, which must have a radius of 1, gets the ability's radius.</summary>
        public bool CanScale { get; init; }

        /// <summary>The shortest time for which the view is kept after its end, in seconds.</summary>
        public float DestroyDelay { get; init; }

        public required Particles ParticleSystem { get; init; }
    }
}

/// <summary>The marked area of an ability. Its objects must have a radius of 1.</summary>
public sealed class RadiusAbilityView : BaseAbilityView, IReturnable
{
    private const int RimSegments = 48;

    /// <summary>The area moves with the target; otherwise it stays where it began.</summary>
    public bool isLocal;

    public Transform radiusTransform = null!;

    /// <summary>Drawn as circles around the area.</summary>
    public WorldLine[] rims = [];

    private VehicleView? anchor;
    private float radius;

    public override bool EndsWithTarget => isLocal;

    public void Return() => anchor = null;

    public Task BeforeUnloadTask(CancellationToken token) => Task.CompletedTask;

    protected override void Render(int source, int target, AbilityViewArgs args)
    {
        (anchor, radius) = (args.World.GetView(target), args.Ability.Radius);
        radiusTransform.LocalScale = new Vector3(radius);
        Place(anchor);
    }

    protected override void Follow()
    {
        if (isLocal) Place(anchor!);
    }

    private void Place(VehicleView target)
    {
        Transform.Position = target.Transform.Position;
        var center = Transform.Position + Vector3.UnitY * 0.1f;
        var circle = Footprint.Polygon(RimSegments, radius).Select(point => center + new Vector3(point.X, 0, point.Y));
        foreach (var rim in rims) rim.SetPoints([.. circle, circle.First()]);
    }
}

/// <summary>A text that rises from the target.</summary>
public sealed class TextAbilityView : BaseAbilityView
{
    /// <summary>Localization key.</summary>
    public string text = "";

    public NotificationPopupText richTextLabel = null!;

    protected override void Render(int source, int target, AbilityViewArgs args) => richTextLabel.Initialize(
        TarnWrapper.LocalizationManager.GetLocalizedString(text), args.World.GetView(target).header.Transform);

    protected override float GetDuration(in InternalAbility ability) => richTextLabel.animationDuration;
}

/// <summary>A jagged or straight beam between the source and the target, which fades.</summary>
public sealed class BeamAbilityView : BaseAbilityView
{
    private const float JumpsPerSecond = 18;

    public WorldLine[] lines = null!;

    /// <summary>The largest distance of a bend from the straight line, in world units.</summary>
    public float jitter;

    private readonly Vector3[] points = new Vector3[9];
    private readonly RandomSource random = new(seed: 1);
    private VehicleView from = null!, to = null!;
    private float shapeTime;

    protected override void Render(int source, int target, AbilityViewArgs args)
    {
        (from, to) = (args.World.GetView(source), args.World.GetView(target));
        Bend();
    }

    protected override void Follow()
    {
        shapeTime += GameTime.Delta;
        if (shapeTime >= 1 / JumpsPerSecond) Bend();
    }

    private void Bend()
    {
        shapeTime = 0;
        for (var i = 0; i < points.Length; i++)
        {
            var bend = i == 0 || i == points.Length - 1 ? 0 : jitter;
            points[i] = Vector3.Lerp(from.Center, to.Center, i / (points.Length - 1f)) + new Vector3(
                random.Range(-bend, bend), random.Range(-bend, bend), random.Range(-bend, bend));
        }
        foreach (var line in lines) line.SetPoints(points);
    }
}

/// <summary>A line on the ground from the user of an ability to the target, for developers.</summary>
public sealed class DebugApplyAbilityView : BaseAbilityView
{
    private const float Height = 0.2f, ShortestDuration = 0.2f;

    public WorldLine lineRenderer = null!;

    private readonly Vector3[] positions = new Vector3[2];
    private VehicleView from = null!, to = null!;

    protected override void Render(int source, int target, AbilityViewArgs args)
    {
        (from, to) = (args.World.GetView(source), args.World.GetView(target));
        Follow();
    }

    protected override float GetDuration(in InternalAbility ability) => Math.Max(ability.Duration, ShortestDuration);

    protected override void Follow()
    {
        positions[0] = from.Transform.Position with { Y = Height };
        positions[1] = to.Transform.Position with { Y = Height };
        lineRenderer.SetPoints(positions);
    }
}

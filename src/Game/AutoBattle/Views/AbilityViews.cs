using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;

namespace Skirmish.AutoBattle.Views;

public abstract class BaseAbilityView : Component, IAbilityView
{
    public AudioKey audio;

    /// <summary>Seconds for an ability without a duration.</summary>
    public float duration = 1;

    private readonly Subject<EndAbilityView> end = new();
    private float remainingTime;

    // The gallery shows the templates without rendering them.
    private AbilityViewArgs? args;

    protected UnitBehaviour Source => args!.Source;
    protected UnitBehaviour Target => args!.Target;

    /// <summary>Call it while the object is inactive.</summary>
    public void Render(AbilityViewArgs args)
    {
        this.args = args;
        remainingTime = args.IsConstant ? float.PositiveInfinity : GetDuration(args.Ability);
        Render(args.Ability);
        Object.SetActive(true);
        audio.Play();
    }

    public IDisposable Subscribe(IObserver<EndAbilityView> observer) => end.Subscribe(observer);

    protected abstract void Render(InternalAbility ability);

    protected virtual float GetDuration(InternalAbility ability) => ability.Duration > 0 ? ability.Duration : duration;

    /// <summary>Called each frame while the view is visible, also after the target's death.</summary>
    protected virtual void Follow() { }

    /// <summary>Can be called more than once.</summary>
    protected void End() => end.OnNext(default);

    protected override void OnLateUpdate()
    {
        if (args == null) return;
        remainingTime -= GameTime.Delta;
        Follow();
        if (remainingTime <= 0 || (args.IsConstant && !Target.Unit.IsActive)) End();
    }
}

/// <summary>Only plays its sound.</summary>
public sealed class AudioKeyAbilityView : BaseAbilityView
{
    protected override void Render(InternalAbility ability) { }
}

/// <summary>Particles, or any other effect, at the target.</summary>
public sealed class ParticleAbilityView : BaseAbilityView, IReturnable
{
    /// <summary>The effect follows the target and ends with it; otherwise it stays where it began.</summary>
    public bool isLocal;

    /// <summary>The effect, which must have a radius of 1, gets the ability's radius.</summary>
    public bool canScale;

    private Particles? Particles => GetComponent<Particles>();

    public void Return() => Particles?.Stop();

    public Task BeforeUnloadTask(CancellationToken token) => Frames.Until(() => Particles is not { IsPlaying: true }, token);

    protected override void Render(InternalAbility ability)
    {
        Transform.Position = isLocal ? Target.Center : Target.Transform.Position;
        if (canScale) Transform.LocalScale = new Vector3(ability.Radius);
    }

    protected override void Follow()
    {
        if (!isLocal) return;
        if (Target.Unit.IsAlive) Transform.Position = Target.Center;
        else End();
    }
}

/// <summary>The marked area of an ability, which stays where it began. Its objects must have a radius of 1.</summary>
public sealed class RadiusAbilityView : BaseAbilityView
{
    private const int RimSegments = 48;

    /// <summary>Drawn as circles around the area.</summary>
    public WorldLine[] rims = [];

    protected override void Render(InternalAbility ability)
    {
        (Transform.Position, Transform.LocalScale) = (Target.Transform.Position, new Vector3(ability.Radius));
        var center = Transform.Position + Vector3.UnitY * 0.1f;
        var circle = Footprint.Polygon(RimSegments, ability.Radius).Select(point => center + new Vector3(point.X, 0, point.Y));
        foreach (var rim in rims) rim.SetPoints([.. circle, circle.First()]);
    }
}

/// <summary>A text that rises from the target.</summary>
public sealed class TextAbilityView : BaseAbilityView
{
    /// <summary>Localization key.</summary>
    public string text = "";

    public NotificationPopupText richTextLabel = null!;

    protected override void Render(InternalAbility ability) => richTextLabel.Initialize(
        TarnWrapper.LocalizationManager.GetLocalizedString(text), Target.header.Transform);

    protected override float GetDuration(InternalAbility ability) => richTextLabel.animationDuration;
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
    private float shapeTime;

    protected override void Render(InternalAbility ability) => Bend();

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
            points[i] = Vector3.Lerp(Source.Center, Target.Center, i / (points.Length - 1f)) + new Vector3(
                random.Range(-bend, bend), random.Range(-bend, bend), random.Range(-bend, bend));
        }
        foreach (var line in lines) line.SetPoints(points);
    }
}

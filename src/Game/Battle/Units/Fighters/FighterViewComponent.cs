using System.Reactive.Subjects;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>Turns a squad's turret and plays the effects of a shot. Emits each shot.</summary>
public sealed class FighterViewComponent : Component, IObservable<ShotData>
{
    /// <summary>Before each shot, in addition to the cooldown.</summary>
    public const float TurnSeconds = 0.15f;

    /// <summary>The parts that turn towards the target, about the vertical axis. Their forward axis is +z.</summary>
    public Transform[] rotateTransforms = [];

    public float rotateDuration = TurnSeconds;
    public AudioKey shootKey;
    public Particles[] shootParticles = [];

    private readonly Subject<ShotData> shot = new();
    private GlobalAudioBuilder? shootAudio;
    private Transform? target;
    private float remainingTime;

    public bool IsTurning => remainingTime > 0;

    public void TurnTo(Transform newTarget) => (target, remainingTime) = (newTarget, Math.Max(rotateDuration, float.Epsilon));

    public void ResetLookingDirection() => (target, remainingTime) = (null, rotateDuration * 0.5f);

    public void Shoot(ShotData data)
    {
        (shootAudio ??= new GlobalAudioBuilder(shootKey)).Stop().Play();
        foreach (var particles in shootParticles)
        {
            particles.Stop();
            particles.Clear();
            particles.Play();
        }

        Trace(data);
    }

    /// <summary>Emits a shot without sound or muzzle effects, for the further targets of a multi-strike.</summary>
    public void Trace(ShotData data) => shot.OnNext(data);

    public IDisposable Subscribe(IObserver<ShotData> observer) => shot.Subscribe(observer);

    protected override void OnEnabled()
    {
        (target, remainingTime) = (null, 0);
        foreach (var turret in rotateTransforms) turret.LocalRotation = Quaternion.Identity;
    }

    // Interpolates by hand, because a tween would allocate at every shot.
    protected override void OnUpdate()
    {
        if (!IsTurning) return;
        var fraction = Math.Min(GameTime.Delta / remainingTime, 1);
        remainingTime -= GameTime.Delta;
        foreach (var turret in rotateTransforms)
        {
            if (target == null) turret.LocalRotation = Quaternion.Slerp(turret.LocalRotation, Quaternion.Identity, fraction);
            else turret.Rotation = Quaternion.Slerp(
                turret.Rotation, Rotations.LookAlong((target.Position - turret.Position).SetY(0)), fraction);
        }
    }
}

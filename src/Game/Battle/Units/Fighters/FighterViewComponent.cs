using System.Reactive.Subjects;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>Turns a squad's turret and plays the effects of a shot. Emits each shot.</summary>
public sealed class FighterViewComponent : Component, IObservable<ShotData>
{
    /// <summary>Before each shot, in addition to the cooldown.</summary>
    public const float TurnSeconds = 0.15f;

    /// <summary>The part that turns towards the target, about the vertical axis. Its forward axis is +z.</summary>
    public Transform rotateTransform = null!;

    public float rotateDuration = TurnSeconds;
    public AudioKey shootKey;
    public Particles[] shootParticles = [];

    private readonly Subject<ShotData> shot = new();
    private TaskCompletionSource<bool>? aiming;
    private GlobalAudioBuilder? shootAudio;
    private Transform? target;
    private float remainingTime;

    /// <summary>
    /// Turns to the target, then plays the sound and the muzzle effects. Returns false if the turret has to turn elsewhere first.
    /// </summary>
    public Task<bool> Shoot(Transform newTarget)
    {
        StartTurn(newTarget, Math.Max(rotateDuration, float.Epsilon));
        return (aiming = new TaskCompletionSource<bool>()).Task;
    }

    public void ResetLookingDirection() => StartTurn(null, rotateDuration * 0.5f);

    /// <summary>Shows the shot's path and its abilities.</summary>
    public void Trace(ShotData data) => shot.OnNext(data);

    public IDisposable Subscribe(IObserver<ShotData> observer) => shot.Subscribe(observer);

    protected override void OnEnabled()
    {
        StartTurn(null, 0);
        rotateTransform.LocalRotation = Quaternion.Identity;
    }

    // Interpolates by hand, because a tween ends only after the frame's damage has been dealt.
    protected override void OnUpdate()
    {
        if (remainingTime <= 0) return;
        var fraction = Math.Min(GameTime.Delta / remainingTime, 1);
        remainingTime -= GameTime.Delta;
        if (target == null) rotateTransform.LocalRotation = Turned(rotateTransform.LocalRotation, Quaternion.Identity);
        else rotateTransform.Rotation = Turned(
            rotateTransform.Rotation, Rotations.LookAlong((target.Position - rotateTransform.Position).SetY(0)));
        if (remainingTime > 0 || aiming is not { } turn) return;
        aiming = null;
        // A missing sound must not keep the squad from hitting.
        try { PlayEffects(); }
        finally { turn.SetResult(true); }

        Quaternion Turned(Quaternion from, Quaternion to) => Quaternion.Slerp(from, to, fraction);
    }

    private void StartTurn(Transform? newTarget, float seconds)
    {
        target = newTarget;
        remainingTime = seconds;
        var interrupted = aiming;
        aiming = null;
        interrupted?.SetResult(false);
    }

    private void PlayEffects()
    {
        (shootAudio ??= new GlobalAudioBuilder(shootKey)).Stop().Play();
        foreach (var particles in shootParticles)
        {
            particles.Stop();
            particles.Clear();
            particles.Play();
        }
    }
}

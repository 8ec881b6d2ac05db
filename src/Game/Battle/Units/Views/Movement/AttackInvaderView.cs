using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Aims and fires the main gun of a unit that captures buildings from a distance.</summary>
public sealed class AttackInvaderView : Component
{
    private const int TurnClip = 0, ShotClip = 1;

    public float mainGunRotationSeconds = 0.4f, startDelay, afterRotateDelay = 0.5f;

    /// <summary>Needs two clips: the gun turning, and the shot.</summary>
    public AudioKey mainGunAudioKey;

    public Animator? animator;
    public Transform gunTransform = null!;
    public Particles? beforeFireParticle, fireParticle;
    public Particles buildingExplosionParticle = Host.Current.Assets.Get<Particles>("Effects/Blast.prefab");

    /// <summary>An animator flag that is set during the attack; may be empty.</summary>
    public string attackParameter = "";

    public bool canRotateX = true;

    private Quaternion startRotation;

    /// <summary>When cancelled, ends without an error and without firing.</summary>
    public async Task Shoot(Transform target, CancellationToken token)
    {
        SetAttacking(true);
        var targetPosition = target.Position;
        var angles = Rotations.ToEuler(Rotations.LookAlong(targetPosition - gunTransform.Position));
        if (!canRotateX) angles.X = 0;

        var turnSound = new GlobalAudioBuilder(mainGunAudioKey).PlayWithIndex(TurnClip);
        Tween.KillAll(gunTransform);
        var hasTurned = await gunTransform.RotateTo(Rotations.FromEuler(angles), mainGunRotationSeconds).Delayed(startDelay)
            .TryWait(token);
        turnSound.Stop();
        if (!hasTurned) return;
        beforeFireParticle?.Restart();
        try { await GameTime.Delay(afterRotateDelay, token); }
        catch (OperationCanceledException) { return; }

        EffectPool.Play(buildingExplosionParticle, targetPosition);
        if (!gunTransform.Object.IsAlive()) return;
        gunTransform.RotateLocalTo(startRotation, mainGunRotationSeconds).Delayed(mainGunRotationSeconds);
        new GlobalAudioBuilder(mainGunAudioKey).PlayWithIndex(ShotClip);
        fireParticle?.Restart();
        SetAttacking(false);
    }

    protected override void OnStarted() => startRotation = gunTransform.LocalRotation;

    private void SetAttacking(bool isAttacking)
    {
        animator?.SetParameter(AnimatorMovementView.IsWalking, !isAttacking);
        if (attackParameter.Length > 0) animator?.SetParameter(attackParameter, isAttacking);
    }
}

using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Views.Combat;

/// <summary>Bounces a building when it is captured, and sends a ring of the new owner's colour over the ground.</summary>
public sealed class CaptureView : Component
{
    private const float Squash = 0.7f, BounceSeconds = 0.6f, RingHeight = 0.1f;

    public OccupiedComponent occupied = null!;
    public Model body = null!;
    public Particles effect = EffectPool.Template("Capture");

    private Vector3 restScale;
    private Map.Owner shownOwner;

    protected override void OnCreated() => restScale = body.Transform.LocalScale;

    protected override void OnEnabled() => (shownOwner, body.Transform.LocalScale) = (default, restScale);

    // Polled after the frame's updates: the owner that a level assigns at set-up is not a capture.
    protected override void OnLateUpdate()
    {
        if (occupied.Owner == shownOwner) return;
        if (shownOwner != default) Play();
        shownOwner = occupied.Owner;
    }

    private void Play()
    {
        EffectPool.Play(effect, new Emission(Transform.Position + Vector3.UnitY * RingHeight) { Tint = body.Tint });
        Tween.KillAll(body.Transform);
        body.Transform.LocalScale = restScale * new Vector3(2 - Squash, Squash, 2 - Squash);
        body.Transform.ScaleTo(restScale, BounceSeconds).Eased(Ease.OutElastic).UntilDisabled(this);
    }
}

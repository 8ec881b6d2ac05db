/*
 * Keeps the effects in step with one flag. Move calls SetEmitting only when the ground state
 * changes, so repeated moves do not restart the particles. Pause, Resume and OnEnabled set the
 * state directly.
 */
namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Plays dust or spray while the unit moves towards a point at ground level.</summary>
public sealed class GroundEffectMovementView : BaseMovementView
{
    private const float MaxGroundHeight = 0.1f;

    public Particles[] effects = [];

    private bool isEmitting;

    public override void Move(Vector3 from, Vector3 to)
    {
        // Only the target's height counts: descending from 2 to 0 emits from the start.
        var isOnGround = to.Y < MaxGroundHeight;
        if (isOnGround != isEmitting) SetEmitting(isOnGround);
    }

    public override void Pause() => SetEmitting(false);

    public override void Resume() => SetEmitting(true);

    protected override void OnEnabled() => SetEmitting(false);

    private void SetEmitting(bool isOn)
    {
        isEmitting = isOn;
        foreach (var effect in effects)
            if (isOn) effect.Play();
            else effect.Stop();
    }
}

/*
 * Provides movement views that show nothing, drive an animator flag or pass calls on to several
 * other views.
 */
namespace Skirmish.Battle.Units.Views.Movement;

public sealed class EmptyMovementView : BaseMovementView;

/// <summary>Holds flight settings for a template and shows nothing.</summary>
public sealed class HeightMovementView : BaseMovementView
{
    public int minHeight;
    public float moveSpeed;
    public Transform? movableTransform;
}

public sealed class AnimatorMovementView : BaseMovementView
{
    /// <summary>
    /// AttackInvaderView sets the same parameter, clearing it while the gun attacks.
    /// </summary>
    public const string IsWalking = "isWalking";

    public Animator animator = null!;

    /// <summary>
    /// Each move sets the flag, so walking restarts after Pause even without Resume.
    /// </summary>
    public override void Move(Vector3 from, Vector3 to) => Resume();

    public override void Pause() => animator.SetParameter(IsWalking, false);

    public override void Resume() => animator.SetParameter(IsWalking, true);
}

/// <summary>
/// Forwards each call in array order. The array must not contain this view, or the calls would
/// recurse without end.
/// </summary>
public sealed class CompositeMovementView : BaseMovementView
{
    public BaseMovementView[] movementViews = [];

    public override void Move(Vector3 from, Vector3 to)
    {
        foreach (var view in movementViews) view.Move(from, to);
    }

    public override void Pause()
    {
        foreach (var view in movementViews) view.Pause();
    }

    public override void Resume()
    {
        foreach (var view in movementViews) view.Resume();
    }
}

using Skirmish.Engine.Input;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Shrinks an object while the control on this object is pressed.</summary>
public sealed class ButtonAnimation : Component, IPressHandler, IReleaseHandler
{
    /// <summary>Defaults to this object's transform.</summary>
    public Transform? scaledTransform;

    public float animationTime = 0.1f, coefficient = 0.9f;

    private Tween? anim;

    public event Action? Pressed, Unpressed;

    private Transform Target => scaledTransform ?? Transform;
    private bool IsInteractable => GetComponent<InteractiveControl>() is { IsInteractable: true };

    public void OnPress(Finger finger)
    {
        if (!IsInteractable) return;
        Tween.KillAll(Target);
        Target.LocalScale = Vector3.One;
        ScaleTo(coefficient);
        Pressed?.Invoke();
    }

    // A control that was disabled during the press must still return to its size.
    public void OnRelease(Finger finger)
    {
        if (IsInteractable || Target.LocalScale != Vector3.One) Release().Forget();
    }

    protected override void OnDisabled()
    {
        anim?.Kill();
        Target.LocalScale = Vector3.One;
    }

    private async Task Release()
    {
        if (anim != null) await anim.Completion;
        if (!IsActive) return;
        ScaleTo(1);
        Unpressed?.Invoke();
    }

    private void ScaleTo(float scale) => anim = Target.ScaleTo(scale, animationTime).InRealTime();
}

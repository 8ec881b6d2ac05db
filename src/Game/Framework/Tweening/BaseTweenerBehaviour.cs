namespace Skirmish.Framework.Tweening;

/// A motion that is set up in a template and plays whenever its object appears, or when somebody asks for it.
public abstract class BaseTweenerBehaviour : Component
{
    public bool IsOnEnable { get; set; } = true;

    public Tween? Tweener { get; protected set; }

    /// Begins anew from the start.
    public abstract Tween Animate();

    /// Puts the object where the motion starts.
    public abstract void ResetValues();

    public void Stop(bool withReset = false)
    {
        Tweener?.Kill();
        if (withReset) ResetValues();
    }

    protected override void Enabled()
    {
        if (IsOnEnable) Animate();
    }

    protected override void Disabled() => Stop();
}

namespace Skirmish.Framework.Tweening;

/// <summary>A tween configured in a template that plays when enabled or on <see cref="Animate"/>.</summary>
public abstract class BaseTweenerBehaviour : Component
{
    public bool IsOnEnable { get; set; } = true;

    public Tween? Tweener { get; protected set; }

    /// <summary>Restarts the tween from its start value.</summary>
    public abstract Tween Animate();

    /// <summary>Applies the start value without playing.</summary>
    public abstract void ResetValues();

    public void Stop(bool withReset = false)
    {
        Tweener?.Kill();
        if (withReset) ResetValues();
    }

    protected override void OnEnabled()
    {
        if (IsOnEnable) Animate();
    }

    protected override void OnDisabled() => Stop();
}

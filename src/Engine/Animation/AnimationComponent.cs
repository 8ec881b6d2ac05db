namespace Skirmish.Engine.Animation;

/// <summary>Base class of the components that play animations.</summary>
public abstract class AnimationComponent : Component
{
    private bool? isInRealTime;

    /// <summary>Playback speed multiplier.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether it keeps playing while the game is paused. Defaults to true for UI.</summary>
    public bool UsesRealTime
    {
        get => isInRealTime ??= Object.IsUi();
        set => isInRealTime = value;
    }

    /// <summary>Whether <see cref="Step"/> must be called each frame.</summary>
    internal abstract bool NeedsUpdate { get; }

    /// <summary>Advances by a time that is already multiplied by <see cref="Speed"/>.</summary>
    internal abstract void Step(double seconds);
}

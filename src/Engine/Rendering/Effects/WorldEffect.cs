using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>A transparent effect, drawn after the opaque pass: by <see cref="Order"/>, then back to front.</summary>
public abstract class WorldEffect : WorldComponent
{
    public int Order { get; set; }

    /// <summary>Disables the depth test.</summary>
    public bool IsOnTop { get; set; }

    /// <summary>True if there is nothing to draw; the effect is then left out before sorting.</summary>
    internal virtual bool IsEmpty => false;

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (isOn) host.World.Effects.Add(this);
        else host.World.Effects.Remove(this);
    }

    /// <summary>Advances the simulation once per frame, also without a window.</summary>
    internal virtual void Step(Clock clock) { }

    /// <summary>Adds the effect's opaque meshes, if it has any.</summary>
    internal virtual void CollectOpaque(InstanceList list) { }

    internal virtual void Draw(EffectList list, in CameraView view) { }
}

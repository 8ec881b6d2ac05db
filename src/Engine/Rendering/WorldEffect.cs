namespace Skirmish.Engine.Rendering;

/// <summary>A transparent effect, drawn after the opaque pass: by <see cref="Order"/>, then back to front.</summary>
public abstract class WorldEffect : WorldPart
{
    public int Order { get; set; }

    /// <summary>Disables the depth test.</summary>
    public bool IsOnTop { get; set; }

    internal float Distance { get; set; }

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.World.Effects.Add(this);
        else host.World.Effects.Remove(this);
    }

    /// <summary>Advances the simulation once per frame, also without a window.</summary>
    internal virtual void Step(Clock clock) { }

    /// <summary>Adds the effect's opaque meshes, if it has any.</summary>
    internal virtual void Gather(InstanceList list) { }

    internal virtual void Draw(EffectList list, in Eye view) { }
}

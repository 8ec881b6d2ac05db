namespace Skirmish.Engine.Rendering;

/// Something that may be seen through, drawn after all that is solid: by order, and within one order the farthest first.
public abstract class WorldEffect : WorldPart
{
    public int Order { get; set; }

    /// Seen through whatever stands before it.
    public bool IsOnTop { get; set; }

    internal float Distance { get; set; }

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.World.Effects.Add(this);
        else host.World.Effects.Remove(this);
    }

    /// What moves by itself moves on, with or without a window.
    internal virtual void Step(Clock clock) { }

    /// Adds what of it is solid after all.
    internal virtual void Gather(InstanceList into) { }

    internal virtual void Draw(EffectList into, in Eye eye) { }
}

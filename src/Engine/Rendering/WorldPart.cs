namespace Skirmish.Engine.Rendering;

/// Something that cameras look through or at. It counts while it is switched on.
public abstract class WorldPart : Component
{
    protected internal override bool BringsObject => true;

    /// Enters the lists of the renderer, or leaves them.
    internal abstract void Register(WorldRenderer world, bool isOn);

    protected override void Enabled() => Register(Host.Current.World, true);
    protected override void Disabled() => Register(Host.Current.World, false);
}

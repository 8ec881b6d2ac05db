namespace Skirmish.Engine.Rendering;

/// Something to be seen in the world. Written in a template, it gets an object and with it a place of its own.
public abstract class WorldPart : Component
{
    protected internal override bool BringsObject => true;
}

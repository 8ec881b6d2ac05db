namespace Skirmish.Engine.Rendering;

/// <summary>Base class of world-space components that get their own scene object in a template.</summary>
public abstract class WorldComponent : Component
{
    protected internal override bool HasOwnObject => true;
}

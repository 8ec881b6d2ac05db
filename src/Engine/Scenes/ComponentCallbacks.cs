namespace Skirmish.Engine.Scenes;

/// <summary>The frame loop callbacks that a component type overrides.</summary>
[Flags]
internal enum ComponentCallbacks
{
    None = 0,
    Started = 1,
    FixedUpdate = 2,
    Update = 4,
    LateUpdate = 8,
}

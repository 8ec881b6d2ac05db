namespace Skirmish.Engine.Scenes;

/// <summary>The frame loop callbacks that a component type overrides.</summary>
[Flags]
internal enum Callbacks
{
    None = 0,
    Started = 1,
    FixedStep = 2,
    Frame = 4,
    Late = 8,
}

namespace Skirmish.Engine.Canvas;

/// <summary>Sets opacity and input handling for an object and all its descendants.</summary>
public sealed class ControlGroup : Component
{
    /// <summary>From 0 (not drawn) to 1 (opaque).</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>If false, the controls in the group are disabled but still block the pointer.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>If false, hit tests skip the group and reach the controls behind it.</summary>
    public bool ReceivesPointer { get; set; } = true;
}

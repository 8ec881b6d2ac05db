namespace Skirmish.Engine.Canvas.Controls;

/// <summary>
/// Marks a toolbar or HUD. Each control inside counts as one that <see cref="InteractiveControl.RequiresFocus"/>.
/// </summary>
public sealed class Toolbar : Component;

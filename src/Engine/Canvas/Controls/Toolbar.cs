namespace Skirmish.Engine.Canvas.Controls;

/// <summary>
/// Marks a toolbar, a HUD or the goods of a shop. Each control inside counts as one that
/// <see cref="InteractiveControl.RequiresFocus"/>.
/// </summary>
public sealed class Toolbar : Component;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>The visual state of an <see cref="InteractiveControl"/>. Later values take precedence.
/// The control with the keyboard focus also counts as hovered.</summary>
public enum ControlState { Normal, Hovered, Pressed, Disabled }

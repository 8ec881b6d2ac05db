namespace Skirmish.Engine.Canvas.Controls;

/// <summary>The visual state of an <see cref="InteractiveControl"/>. Later values take precedence.</summary>
public enum ControlState { Normal, Hovered, Pressed, Disabled }

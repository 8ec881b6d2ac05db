namespace Skirmish.Engine.Canvas.Controls;

/// <summary>The arrow keys do not lead out of this part of a screen, such as a dialog or an open list.</summary>
public sealed class FocusScope : Component;

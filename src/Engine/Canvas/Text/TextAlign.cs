namespace Skirmish.Engine.Canvas.Text;

/// <summary>Horizontal text alignment.</summary>
public enum TextAlign { Left, Center, Right }

/// <summary>Vertical text alignment.</summary>
public enum VerticalTextAlign { Top, Middle, Bottom }

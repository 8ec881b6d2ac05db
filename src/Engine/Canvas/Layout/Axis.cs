/*
 * Names the layout directions; their values 0 and 1 also index a Vector2's X and Y.
 */
namespace Skirmish.Engine.Canvas.Layout;

public enum Axis { Horizontal, Vertical }

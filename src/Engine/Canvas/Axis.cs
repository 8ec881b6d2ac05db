/*
 * Tells two directions apart; an unset value is Horizontal, being zero.
 */
namespace Skirmish.Engine.Canvas;

public enum Axis { Horizontal, Vertical }

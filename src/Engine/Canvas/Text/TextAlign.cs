/*
 * Names text alignments; line layout computes with TextAlign's number, so its order matters.
 */
namespace Skirmish.Engine.Canvas.Text;

public enum TextAlign { Left, Center, Right }

public enum VerticalTextAlign { Top, Middle, Bottom }

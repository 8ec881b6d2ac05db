namespace Skirmish.Engine.Canvas.Text;

/// Where the lines of a text stand between the left and the right.
public enum TextAlign { Left, Center, Right }

/// Where a text stands between the top and the bottom.
public enum TextStand { Top, Middle, Bottom }

namespace Skirmish.Debug.Console;

/// <summary>Where the console's open button is in the window.</summary>
public enum PositionType { LeftTop, LeftMiddle, LeftBottom, MiddleTop, MiddleBottom, RightTop, RightMiddle, RightBottom }

public static class PositionTypeExtensions
{
    /// <summary>As a fraction of the window, from its bottom left corner.</summary>
    public static Vector2 ToAnchor(this PositionType position) => position switch
    {
        PositionType.LeftMiddle => new Vector2(0, 0.5f),
        PositionType.LeftBottom => new Vector2(0, 0),
        PositionType.MiddleTop => new Vector2(0.5f, 1),
        PositionType.MiddleBottom => new Vector2(0.5f, 0),
        PositionType.RightTop => new Vector2(1, 1),
        PositionType.RightMiddle => new Vector2(1, 0.5f),
        PositionType.RightBottom => new Vector2(1, 0),
        _ => new Vector2(0, 1),
    };
}

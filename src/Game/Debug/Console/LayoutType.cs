namespace Skirmish.Debug.Console;

public enum LayoutType
{
    /// <summary>One element per full-width row.</summary>
    Line,

    /// <summary>Elements side by side in cells.</summary>
    Grid,
}

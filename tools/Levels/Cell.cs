using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Levels;

/// <summary>One hex of a level drawing: its two characters and their position in the file.</summary>
internal sealed record Cell(char Sign, char Mark, int Line, int Column)
{
    /// <summary>Relative to the first cell of the file.</summary>
    public Hex Hex { get; init; }

    /// <summary>A ramp is drawn with one stroke character, a bridge with two.</summary>
    public bool IsBridge => Sign == '=' && Mark == '=' || IsStroke && Mark == Sign;
    public bool IsRamp => IsStroke && !IsBridge;
    public bool IsGround => Sign is '.' or '~' or >= '1' and <= '9' && Mark == ' ';

    /// <summary>The hex direction of a ramp or bridge.</summary>
    public int Direction => Sign switch { '/' => 1, '\\' => 2, _ => 0 };

    /// <summary>For plain ground the first character is the height; for anything else, the second.</summary>
    public int Height => (IsGround ? Sign : Mark) switch
    {
        '~' => -1,
        >= '1' and <= '9' and var digit => digit - '0',
        _ => 0,
    };

    private bool IsStroke => Sign is '-' or '/' or '\\';

    public override string ToString() => $"{Sign}{Mark}".TrimEnd();
}

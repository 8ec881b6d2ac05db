using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Levels;

/// One hex of a drawing: its sign, the mark after it, and where they stand in the file.
internal sealed record Cell(char Sign, char Mark, int Line, int Column)
{
    /// Counted from the first cell of the file.
    public Hex Hex { get; init; }

    /// A ramp is drawn with one stroke, a bridge with two.
    public bool IsBridge => Sign == '=' && Mark == '=' || IsStroke && Mark == Sign;
    public bool IsRamp => IsStroke && !IsBridge;
    public bool IsGround => Sign is '.' or '~' or >= '1' and <= '9' && Mark == ' ';

    /// In which a ramp or a bridge runs.
    public int Direction => Sign switch { '/' => 1, '\\' => 2, _ => 0 };

    /// Ground tells its height by its sign, and what stands on it by its mark.
    public int Height => (IsGround ? Sign : Mark) switch
    {
        '~' => -1,
        >= '1' and <= '9' and var digit => digit - '0',
        _ => 0,
    };

    private bool IsStroke => Sign is '-' or '/' or '\\';

    public override string ToString() => $"{Sign}{Mark}".TrimEnd();
}

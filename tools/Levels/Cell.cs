using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Levels;

/// <summary>One hex of a level drawing: its two characters and their position in the file.</summary>
internal sealed record Cell(char Symbol, char Suffix, int Line, int Column)
{
    /// <summary>Relative to the first cell of the file.</summary>
    public Hex Hex { get; init; }

    /// <summary>A ramp is drawn with one stroke character, a bridge with two.</summary>
    public bool IsBridge => Symbol == '=' && Suffix == '=' || IsStroke && Suffix == Symbol;
    public bool IsRamp => IsStroke && !IsBridge;
    public bool IsGround => Symbol is '.' or '~' or >= '1' and <= '9' && Suffix == ' ';

    /// <summary>The hex direction of a ramp or bridge.</summary>
    public int Direction => Symbol switch { '/' => 1, '\\' => 2, _ => 0 };

    /// <summary>For plain ground the first character is the height; for anything else, the second.</summary>
    public int Height => (IsGround ? Symbol : Suffix) switch
    {
        '~' => -1,
        >= '1' and <= '9' and var digit => digit - '0',
        _ => 0,
    };

    private bool IsStroke => Symbol is '-' or '/' or '\\';

    public override string ToString() => $"{Symbol}{Suffix}".TrimEnd();
}

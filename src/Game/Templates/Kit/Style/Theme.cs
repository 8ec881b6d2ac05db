namespace Skirmish.Templates.Kit.Style;

/// <summary>The colours, surfaces and text sizes of the interface. Screens define none of their own.</summary>
public static class Theme
{
    /// <summary>The smallest text of a page, in page units.</summary>
    public const float MinFontSize = 30;

    /// <summary>The smallest text of a wide page after scaling: 14 pixels in a window of 1366 x 768.</summary>
    public const float MinWideFontSize = 22.7f;

    public static readonly TextPreset Small = Bold(30), Medium = Bold(36), Large = Bold(44), Heading = Bold(56), Title = Bold(76);

    /// <summary>Numbers on the plates of buildings and squads.</summary>
    public static readonly TextPreset PlateNumber = new(32);

    /// <summary>Colours of text and light.</summary>
    public static readonly Color
        Yellow = Color.Hex("#FFC93C"), Cream = Color.Hex("#FFF1C4"), Cyan = Color.Hex("#5BD3FF"), Brown = Color.Hex("#6B3A00"),
        Positive = Color.Hex("#6EE05F"), Negative = Color.Hex("#F03E3E"), Muted = Color.Hex("#9FB2DA"),
        Ink = Color.Hex("#0C1222"),
        WarmLight = Color.Hex("#FFB030"), CoolLight = Color.Hex("#3C8CFF"), PinkLight = Color.Hex("#FFA8E8");

    /// <summary>Pale green and red for comparisons, readable on coloured surfaces.</summary>
    public static readonly Color Better = Color.Hex("#C9FFA8"), Worse = Color.Hex("#FFB0AF");

    /// <summary>Gold marks the main button, green confirms or buys, blue is selected, red closes or warns.</summary>
    public static readonly Plate
        Gold = Raised("#FFD65A", "#F28C1E"),
        Green = Raised("#7BE06B", "#3BA84A"),
        Blue = Raised("#5BA8FF", "#2D6BE0"),
        Red = Raised("#FF5A50", "#D0203C"),
        Grey = Raised("#5B6E8C", "#3C4A66"),
        Orange = Raised("#FF8A5C", "#E65234"),
        Violet = Raised("#A56BFF", "#7443DA"),
        Pink = Raised("#FF85B5", "#E0528C"),
        Teal = Raised("#5BD0A0", "#2E9F77"),
        Locked = Raised("#666E88", "#474F66");

    /// <summary>Backgrounds of cards and showcases. Indigo is for rewards without a rarity, sunset for offers.</summary>
    public static readonly Plate
        Indigo = Raised("#5F7BF0", "#3338AC"),
        Sunset = Raised("#FF7A55", "#B82468"),
        Lagoon = Raised("#30B4DC", "#1A5CB0"),
        Purple = Raised("#8040E4", "#45209C"),
        Sky = Raised("#2F7BEA", "#7FD0FF");

    public static readonly Plate
        Common = Raised("#8FA3C4", "#5A6E93"), Uncommon = Raised("#6FD36A", "#3A9C49"), Rare = Raised("#58A9FF", "#2A68D8"),
        Epic = Raised("#B77BFF", "#7440D8"), Legendary = Raised("#FFB84A", "#E87A1A"), Relic = Raised("#FF6F61", "#C82E2E");

    /// <summary>From common to relic.</summary>
    public static readonly IReadOnlyList<Plate> Rarities = [Common, Uncommon, Rare, Epic, Legendary, Relic];

    /// <summary>Gold, silver and bronze, for the first three places of a ranking.</summary>
    public static readonly IReadOnlyList<Plate> Medals =
        [Raised("#FFC94F", "#D8811F"), Raised("#B9C8E6", "#7388B4"), Raised("#EAA276", "#A8603C")];

    public static readonly Plate
        BluePage = new(Color.Hex("#2C4A9A"), Color.Hex("#1A2758")),
        VioletPage = new(Color.Hex("#4A2A9E"), Color.Hex("#1C1A52")),
        WinePage = new(Color.Hex("#7A2260"), Color.Hex("#3A1444"));

    /// <summary>A white surface for images that are tinted at run time.</summary>
    public static readonly Plate Tintable = Raised("#FFFFFF", "#B8B8B8");

    /// <summary>The surface of dialogs.</summary>
    public static readonly Plate Night = Raised("#35487A", "#222F55") with { Radius = 50 };

    /// <summary>A recessed area that groups controls.</summary>
    public static readonly Plate Inset =
        new(Color.Hex("#141C3A"), Color.Hex("#1C2850")) { Radius = 28, BorderWidth = 3, BorderColor = Color.Hex("#6F8FE040") };

    internal static readonly Plate
        BarSurface = (Night with { Top = Color.Hex("#30478A"), Radius = 0, EdgeHighlight = 0.25f }).Outlined(6),
        RowSurface = Raised("#4C68B4", "#3A5094").Outlined(8) with { Radius = 28 },
        ClaimableSurface = Raised("#FFF6D6", "#FFDC8A").Outlined(8) with { Radius = 28 },
        TakenSurface = Raised("#46557F", "#303C62"),
        PlayerSurface = Blue.Outlined(8) with { Radius = 28, EdgeHighlight = 0.6f },
        ProgressTrack = new(Ink, Color.Hex("#1A2344")) { Radius = 18, BorderWidth = 3, BorderColor = OutlineColor },
        Pill = new(Color.Hex("#111833")) { BorderWidth = 3, BorderColor = Color.White.WithAlpha(0.22f) };

    internal static Color OutlineColor => TextOutline.Dark.Color;

    /// <summary>Adds a dark border and a darker bottom side, <paramref name="lip"/> units high.</summary>
    internal static Plate Outlined(this Plate plate, float lip) =>
        plate with { LipHeight = lip, BorderWidth = 4, BorderColor = OutlineColor };

    /// <summary>A dark, saturated version of the plate's colour.</summary>
    internal static Color Shade(this Plate plate, float brightness) => (plate.Bottom * plate.Bottom).MultiplyRgb(brightness);

    private static TextPreset Bold(float size) => new(size, TextOutline.Dark with { Width = 0.19f, OffsetY = 0.03f });

    private static Plate Raised(string top, string bottom) =>
        new(Color.Hex(top), Color.Hex(bottom)) { EdgeHighlight = 0.36f, ShadowOpacity = 0.42f };
}

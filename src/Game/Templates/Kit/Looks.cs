namespace Skirmish.Templates.Kit;

/// The surfaces and the writing of the interface, by the names that templates use.
public static class Looks
{
    /// Surfaces: panels, and bars that lie over the world.
    public static readonly Plate
        Night = Raised("#35487A", "#222F55") with { Radius = 50 },
        Bar = Raised("#2F4469", "#1F2C4C") with { Radius = 34 },
        Hollow = new Plate(Color.Hex("#141B30E6")) { Radius = 20 };

    /// What can be pressed: gold for the one thing to do, green for yes, blue for the selected, red for danger.
    public static readonly Plate
        Gold = Raised("#FFD65A", "#F28C1E"),
        Green = Raised("#7BE06B", "#3BA84A"),
        Blue = Raised("#5BA8FF", "#2D6BE0"),
        Red = Raised("#E4665C", "#B8352E"),
        Grey = Raised("#5B6E8C", "#3C4A66"),
        Orange = Raised("#FF8A5C", "#E65234"),
        Violet = Raised("#A56BFF", "#7443DA"),
        Pink = Raised("#FF85B5", "#E0528C"),
        Teal = Raised("#5BD0A0", "#2E9F77");

    /// Rarities, from common to relic.
    public static readonly IReadOnlyList<Plate> Rarities =
    [
        Raised("#8FA3C4", "#5A6E93"), Raised("#6FD36A", "#3A9C49"), Raised("#58A9FF", "#2A68D8"),
        Raised("#B77BFF", "#7440D8"), Raised("#FFB84A", "#E87A1A"), Raised("#FF6F61", "#C82E2E"),
    ];

    public static readonly Plate Locked = Raised("#666E88", "#474F66");

    /// Text over the world or over a colour has an outline, text on a surface has none.
    public static readonly TextLook
        OnTab = new(38, TextOutline.Dark), Huge = new(96, TextOutline.Dark), Title = new(64, TextOutline.Dark), Heading = new(52, TextOutline.Dark),
        OnButton = new(54, TextOutline.Dark), OnCard = new(32, TextOutline.Dark), Tiny = new(26, TextOutline.Dark),
        Plain = new(36), Count = new(32), Small = new(28), Caption = new(26);

    /// The sizes of writing on pages and dialogs. Nothing there is smaller than a note.
    public static readonly TextLook Note = Bold(30), Usual = Bold(36), Strong = Bold(44), Large = Bold(56), Grand = Bold(76);

    /// Inside a dialog: what is sunk into it, the rows on it, the card of what has no rarity, the row with something to take.
    public static readonly Plate
        Well = new(Color.Hex("#141C3A"), Color.Hex("#1C2850")) { Radius = 32, BorderWidth = 3, BorderColor = Color.Hex("#6F8FE040") },
        Slab = Raised("#4C68B4", "#3A5094").Solid(8) with { Radius = 28 },
        Goods = Raised("#5F7BF0", "#3338AC"),
        Ready = Raised("#FFF6D6", "#FFDC8A").Solid(8) with { Radius = 28 };

    /// For offers: their ribbons and what their pictures stand before.
    public static readonly Plate Scarlet = Raised("#FF5A50", "#D0203C"), Sunset = Raised("#FF7A55", "#B82468");

    public static Color Contour => TextOutline.Dark.Color;

    /// With a dark line around it and a side below: a thing, where a plain plate is a surface.
    public static Plate Solid(this Plate plate, float lip) => plate with { Lip = lip, BorderWidth = 4, BorderColor = Contour };

    /// Outlined in a deep shade of the surface that it stands on.
    public static TextLook On(this TextLook look, Plate surface) =>
        look with { Outline = look.Outline! with { Color = (surface.Bottom * surface.Bottom).Times(0.46f) } };

    private static TextLook Bold(float size) => new(size, TextOutline.Dark with { Width = 0.19f, Drop = 0.03f });

    public static readonly Color
        Coin = Color.Hex("#FFC93C"), Gem = Color.Hex("#5BD3FF"), Cream = Color.Hex("#FFF1C4"), Alarm = Color.Hex("#F03E3E"),
        Done = Color.Hex("#6EE05F"), Faded = Color.Hex("#9FB2DA"), Ink = Color.Hex("#0C1222"), Cocoa = Color.Hex("#6B3A00");

    private static Plate Raised(string top, string bottom) => new(Color.Hex(top), Color.Hex(bottom)) { Edge = 0.36f, Shadow = 0.42f };
}

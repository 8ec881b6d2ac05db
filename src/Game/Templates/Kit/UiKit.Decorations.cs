using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Titles and light effects. None of them blocks the pointer.
public static partial class UiKit
{
    /// <summary>How far <see cref="KeyboardFrame"/> extends beyond its control.</summary>
    public const float KeyboardFrameWidth = 15;

    private const float SecondsPerRayTurn = 45;

    // X and Y are offsets from the centre in fractions of the area; Z is the relative size.
    private static readonly Vector3[] sparkleLayout =
    [
        new(-0.34f, 0.3f, 1), new(0.42f, 0.08f, 0.8f), new(0.3f, 0.42f, 0.5f), new(-0.48f, -0.06f, 0.55f),
        new(-0.2f, 0.48f, 0.45f), new(0.5f, -0.22f, 0.5f), new(-0.42f, -0.36f, 0.7f), new(0.1f, 0.52f, 0.6f),
    ];

    /// <summary>The title of a page or dialog. Never gold, which is reserved for the main button.</summary>
    public static Image Ribbon(Plate color, LabelSlot title, float width = 800, float height = 160) =>
        Decoration(null, Top(140).Sized(width, height))
            .With(new SizedSprite((size, _) => Ornaments.Ribbon(color, size.X, size.Y)))
            .Has(title.Fit(Title.On(color) with { Size = height * 0.44f, IsUpperCase = true },
                Stretch(height * 0.7f, height * 0.06f, height * 0.7f, height * 0.23f)));

    /// <summary>A word or two on a small flag.</summary>
    public static Image Tag(Plate color, LabelSlot text, TextPreset? preset = null)
    {
        preset ??= Medium;
        return Decoration(null, Box(preset.Size * 6, preset.Size + 26))
            .With(new SizedSprite((size, _) => Ornaments.Pennant(color, size.X, size.Y)))
            .Has(text.Fit(preset.On(color), Stretch(24, 0, 24, 0)));
    }

    public static Control SectionTitle(Plate color, LabelSlot title, float width = 1000) =>
        BetweenLines(Tag(color, title).WithWidth(400), width);

    /// <summary>A section title whose flag code sets to a <see cref="SectionFlag"/>.</summary>
    public static Control SectionTitle(Image flag, LabelSlot title) =>
        BetweenLines(flag.At(Box(400, 62)).Has(title.Fit(Medium, Stretch(24, 0, 24, 0))));

    public static Sprite SectionFlag(Plate color) => Ornaments.Pennant(color, 400, 62);

    /// <summary>A shadow along the bottom edge of a list.</summary>
    public static Image ListFade() =>
        Decoration(new Plate(Ink.WithAlpha(0), Ink.WithAlpha(0.6f)) { Radius = 0 }, BottomStrip(48, y: 24, margin: -20));

    /// <summary>A pulsing outline around its parent, for the control that a tutorial points at.</summary>
    public static Image FocusFrame()
    {
        var frame = Decoration(new Plate(Color.Clear) { Radius = 36, BorderWidth = 8, BorderColor = Yellow }, Stretch(-6));
        return frame.With(new Timeline(_ => frame.FadeTo(0.35f, 0.5).From(1f).Looped(LoopMode.Yoyo)).PlayOnEnable());
    }

    /// <summary>Additive light.</summary>
    public static Image Glow(Place place, Color color, float strength = 1) =>
        Decoration(Ornaments.Glow, place).Colored(color.WithAlpha(strength));

    /// <summary>A soft shadow below a picture.</summary>
    public static Image Shadow(Place place) => Decoration(Ornaments.Blur, place).Colored(Ink.WithAlpha(0.55f));

    /// <summary>A glow with slowly rotating rays.</summary>
    public static Control Rays(Place place, Color color, float strength = 1, float rayOpacity = 0.5f)
    {
        var rays = Decoration(Ornaments.Rays, Stretch()).Colored(color.WithAlpha(rayOpacity * strength));
        return Group(place, rays.Spinning(SecondsPerRayTurn), Glow(Fraction(0.16f, 0.16f, 0.84f, 0.84f), color, 0.7f * strength));
    }

    /// <summary>A busy indicator for the centre of a dimmed window.</summary>
    public static Control Spinner() => Panel(Night with { Radius = 140 }, Box(280, 280),
        Icon("CircleOutline", Box(250, 250), Cyan.WithAlpha(0.25f)),
        Icon("Loading", Box(250, 250), Cyan).Spinning(secondsPerTurn: 1),
        Art("Swords", Box(120, 120)));

    /// <summary>Rotates the image clockwise, endlessly.</summary>
    public static Image Spinning(this Image image, float secondsPerTurn) => image.With(new Timeline(_ =>
        Tween.To(360f, 0f, secondsPerTurn, angle => image.Tilted(angle)).Eased(Ease.Linear).Looped(LoopMode.Restart)
            .WithTarget(image)).PlayOnEnable());

    /// <summary>Up to eight twinkling stars near the edge of the area.</summary>
    public static Control Sparkles(Place place, int count, float size = 56)
    {
        var group = Group(place);
        foreach (var (i, sparkle) in sparkleLayout.Take(count).Index())
        {
            var position = Anchor(0.5f + sparkle.X, 0.5f + sparkle.Y);
            group.Has(Decoration(Ornaments.Sparkle, position.Sized(size * sparkle.Z, size * sparkle.Z))
                .Colored(i % 2 == 0 ? Color.White : Cream)
                .With(TimelinePresets.Pulse(from: 0.7f, seconds: 0.7 + i * 0.13).PlayOnEnable()));
        }
        return group;
    }

    public static Control Confetti(Place place, int count = 44)
    {
        Color[] colors = [Yellow, Cyan, Pink.Top, Positive, Color.White, Orange.Top];
        var group = Group(place);
        for (var i = 0; i < count; i++)
        {
            // A low-discrepancy sequence spreads the pieces evenly.
            var position = Anchor((i * 0.7549f + 0.2f) % 1, (i * 0.5698f + 0.1f) % 1);
            var color = colors[i % colors.Length];
            var paper = new Plate(color, color.MultiplyRgb(0.8f)) { Radius = 3 };
            group.Has(Decoration(paper, position.Sized(12 + i % 3 * 4, 20 + i % 4 * 6)).Tilted(i * 67));
        }
        return group;
    }

    /// <summary>The main picture of a screen, with rays, a shadow and sparkles. The place is that of the picture.</summary>
    public static Control Hero(ImageSlot picture, Place place, Color light)
    {
        var size = place.Size ?? new Vector2(560, 520);
        var diameter = size.Y * 2.4f;
        return Group(place.Sized(size.X, size.Y),
            Rays(Box(diameter, diameter), light, 0.9f),
            Shadow(Fraction(-0.1f, -0.08f, 1.1f, 0.22f)),
            picture.Fit(Stretch()),
            Sparkles(Fraction(0.05f, 0.2f, 0.95f, 0.95f), size.Y > 400 ? 7 : 4, size.Y * 0.16f));
    }

    /// <summary>The main picture of a result with light and confetti, over the dimmed window.</summary>
    public static Control Celebration(ImageSlot picture, Color light) => Group(Stretch(),
        Dim(),
        Glow(Top(460).Sized(2000, 1700), Indigo.Bottom, 0.8f).Wide(LeftHalf()),
        Glow(Top(420).Sized(900, 900), WarmLight, 0.5f).Wide(LeftHalf()),
        Group(Top(400).Sized(1040, 720), Confetti(Stretch())
            .With(TimelinePresets.Pop(from: 0.2f, seconds: 0.8).PlayOnEnable())).Wide(LeftHalf(30), 1.15f),
        Group(Top(424).Sized(860, 560), Hero(picture, Box(860, 560), light)
            .With(TimelinePresets.Pop(from: 0.5f, seconds: 0.5).PlayOnEnable())).Wide(LeftHalf(-20), 1.15f));

    /// <summary>The striped roof of the shop, below the top bar.</summary>
    public static Image Awning() =>
        Decoration(new Pattern(Ornaments.Awning(Color.Hex("#F0503C"), Color.Hex("#FFF6E6")), 180),
            AlongTop(96, TopBarHeight - 8))
            .Wide(AlongTop(96, TopBarHeight * BarScale - 8));

    /// <summary>Fills the space beside a narrow page. <paramref name="side"/> is -1 for left, 1 for right.</summary>
    public static Control SideScenery(int side, Artwork pile, Artwork piece) => Scenery(side, pile, piece,
            new Mask().At(Center(side * 348, 240).Sized(1400, 1300))
                .Has(Rays(Center(side * -348).Sized(1300, 1300), CoolLight, 0.6f)))
        .NotInWide();

    /// <summary>The <see cref="SideScenery"/> of a <see cref="Stage"/>, which has rays of its own.</summary>
    public static Control StageScenery(int side, Artwork pile, Artwork piece) =>
        Scenery(side, pile, piece, Shadow(Center(0, 20).Sized(700, 180))).NotInWide();

    private static Control Scenery(int side, Artwork pile, Artwork piece, Control background)
    {
        var shade = Color.Hex("#DCD0E0");
        return Group(Bottom(190, side * 920).Sized(0, 0),
            background,
            Art(pile, Center(0, 190).Sized(600, 420)).Colored(shade),
            Art(piece, Center(-150, 580).Sized(130, 130)).Colored(shade).Tilted(20),
            Art(piece, Center(150, 800).Sized(104, 104)).Colored(shade.MultiplyRgb(0.9f)).Tilted(-24),
            Art(piece, Center(-60, 1080).Sized(80, 80)).Colored(shade.MultiplyRgb(0.8f)).Tilted(12),
            Sparkles(Center(0, 560).Sized(560, 800), 7, 60));
    }

    private static Row BetweenLines(Image title, float width = 1000)
    {
        var line = new Plate(Color.White.WithAlpha(0.22f));
        var place = Box(width / 2 - 216, 6);
        return new Row { Spacing = 16 }.At(Box(width, 64)).Has(Decoration(line, place), title, Decoration(line, place))
            .KeepWithNext();
    }

    private static Image Honeycomb(Place place, Color color, float tileWidth = 416) =>
        Decoration(new Pattern(Ornaments.Honeycomb, tileWidth), place).Colored(color);

    /// <summary>The frame around a control with the keyboard focus. White on dark is visible on every colour.</summary>
    public static Control KeyboardFrame()
    {
        return Group(Box(0, 0),
            Decoration(Border(13, OutlineColor), Stretch(-2)), Decoration(Border(7, Color.White), Stretch(-5)));

        static Plate Border(float width, Color color) =>
            new(Color.Clear) { Radius = 30, BorderWidth = width, BorderColor = color };
    }

    private static Image Decoration(Sprite? sprite, Place place) =>
        new Image { Sprite = sprite, PreservesAspect = false, ReceivesPointer = false }.At(place);
}

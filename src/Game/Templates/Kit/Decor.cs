using Skirmish.Templates.Battle;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Kit;

/// Light and finery. None of it stops a finger.
public static class Decor
{
    public static readonly Color Warm = Color.Hex("#FFB030"), Cool = Color.Hex("#3C8CFF");

    // Where each lies, and how large it is.
    private static readonly Vector3[] sparkles =
    [
        new(-0.34f, 0.3f, 1), new(0.42f, 0.08f, 0.8f), new(0.3f, 0.42f, 0.5f), new(-0.48f, -0.06f, 0.55f),
        new(-0.2f, 0.48f, 0.45f), new(0.5f, -0.22f, 0.5f), new(-0.42f, -0.36f, 0.7f), new(0.1f, 0.52f, 0.6f),
    ];

    public static Image Adorn(Sprite sprite, Place place, Color? color = null) =>
        new Image { Sprite = sprite, Color = color ?? Color.White, KeepsShape = false, ReceivesPointer = false }.In(place, 0, 0);

    public static Control Group(Place place, params ReadOnlySpan<Component> parts) => new Control().In(place, 0, 0).Has(parts);

    /// By that many degrees against the clock.
    public static T Tilted<T>(this T part, float degrees) where T : Control => part.Turned(0, 0, degrees);

    public static Image Glow(Place place, Color color, float strength = 1) => Adorn(Ornaments.Glow, place, color.WithAlpha(strength));

    /// The shadow that a picture stands on.
    public static Image Footing(Place place) => Adorn(Ornaments.Blur, place, Ink.WithAlpha(0.55f));

    /// A glow with slowly turning rays, behind whatever matters most.
    public static Control Shine(Place place, Color color, float strength = 1, float rays = 0.5f) => Group(place,
        Adorn(Ornaments.Rays, Whole(), color.WithAlpha(rays * strength)).With(new Spin(Vector3.UnitZ, -8)),
        Glow(Whole(place.Size!.Value.X * 0.16f), color, 0.7f * strength));

    /// Up to eight, near the edge of a place, so that its middle stays free.
    public static Control Sparkles(Place place, int count, float size = 56) => Group(place, [.. sparkles.Take(count).Select((sparkle, i) =>
        Adorn(Ornaments.Sparkle, Middle(sparkle.X * place.Size!.Value.X, sparkle.Y * place.Size.Value.Y).Sized(size * sparkle.Z, size * sparkle.Z),
            i % 2 == 0 ? Color.White : Cream))]);

    public static Control Confetti(Place place, int count)
    {
        Color[] colors = [Coin, Gem, Pink.Top, Done, Color.White, Orange.Top];
        return Group(place, [.. Enumerable.Range(0, count).Select(i =>
        {
            var at = new Vector2((i * 0.7549f + 0.2f) % 1 - 0.5f, (i * 0.5698f + 0.1f) % 1 - 0.5f) * place.Size!.Value;
            var color = colors[i % colors.Length];
            return Adorn(new Plate(color, color.Times(0.8f)) { Radius = 3 }, Middle(at.X, at.Y).Sized(12 + i % 3 * 4, 20 + i % 4 * 6)).Tilted(i * 67);
        })]);
    }

    public static Image Honeycomb(Place place, float strength = 0.06f, float width = 416, Color? color = null) =>
        Adorn(new Pattern(Ornaments.Honeycomb, width), place, (color ?? Color.White).WithAlpha(strength));

    /// The title of a page or a dialog. A ribbon is never gold: gold is for pressing.
    public static Image TitleRibbon(Plate cloth, Place place, string title)
    {
        var height = place.Size!.Value.Y;
        return Adorn(Ornaments.Ribbon(cloth, place.Size.Value.X, height), place).Has(
            Text(Grand.On(cloth) with { Size = height * 0.44f }, Whole(height * 0.7f, height * 0.06f, height * 0.7f, height * 0.23f), title));
    }

    /// A word or two on a strip of cloth.
    public static Image Tag(Plate cloth, Place place, string words, TextLook? look = null) =>
        Adorn(Ornaments.Pennant(cloth, place.Size!.Value.X, place.Size.Value.Y), place).Has(Text((look ?? Note).On(cloth), Whole(20, 0, 20, 0), words));

    /// The heading of a part of a page: a tag between two lines.
    public static Control Section(Plate cloth, Place place, string title, float width = 400)
    {
        var (line, length) = (new Plate(Color.White.WithAlpha(0.22f)), (place.Size!.Value.X - width) / 2 - 16);
        return Group(place,
            Adorn(line, Left(length / 2).Sized(length, 6)),
            Adorn(line, Right(length / 2).Sized(length, 6)),
            Tag(cloth, Middle().Sized(width, 64), title, Usual));
    }
}

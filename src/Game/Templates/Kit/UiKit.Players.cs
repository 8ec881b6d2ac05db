using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Players, their squads and their places in a ranking.
public static partial class UiKit
{
    /// <summary>The player's picture in a frame.</summary>
    public static Image Avatar(ImageSlot picture, float size = 100) => PictureFrame(Blue, size, picture.Fit(Stretch()));

    /// <summary>The picture of any player or side in its colour, optionally with the account level on its corner.</summary>
    public static Image Portrait(Plate color, ImageSlot picture, float size = 112, LabelSlot? level = null)
    {
        var portrait = PictureFrame(color, size,
            Rays(Box(size * 1.5f, size * 1.5f), Color.White, 0.55f, rayOpacity: 0.4f), picture.Fit(Stretch(size * 0.02f)));
        return level == null
            ? portrait
            : portrait.Has(AccountLevel(level, size * 0.62f).At(BottomRight(size * 0.04f, size * 0.14f)));
    }

    /// <summary>The star that shows an account level everywhere.</summary>
    public static Image AccountLevel(LabelSlot level, float size = 64)
    {
        size = Math.Max(size, 64);
        var preset = Small with { Size = Math.Max(MinFontSize, size * 0.38f) };
        return Art("Experience", Box(size, size)).Has(level.Fit(preset, Stretch(-8, 2, -8, -4)));
    }

    /// <summary>Two sides with crossed swords between them. The width of the place sets their distance.</summary>
    public static Control Versus(Place place, Control player, Control enemy) => Group(place,
        player.At(Left(player.Size.X / 2)), enemy.At(Right(enemy.Size.X / 2)), Art("Swords", Center(0, 20).Sized(160, 160)));

    /// <summary>A unit of a squad with its level, for rows of up to six.</summary>
    public static Image UnitTile(Plate rarity, ImageSlot picture, LabelSlot level, float size = 116) =>
        Decoration(rarity.Outlined(0) with { Radius = 20, ShadowOpacity = 0, BorderWidth = 3 }, Box(size, size)).Has(
            picture.Fit(Stretch(4, 2, 4, size * 0.22f)),
            Decoration(new Plate(Ink.WithAlpha(0.62f)) { Radius = 17 }, BottomStrip(34, y: 17))
                .Has(level.Fit(PlateNumber with { Size = MinFontSize }, Stretch(0, -4, 0, -4))));

    /// <summary>One row of a ranking. The first three places and the player have surfaces of their own.</summary>
    public static Image PlaceRow(int place, bool isPlayer, params ReadOnlySpan<Component> parts) => Panel(
        isPlayer ? PlayerSurface : place <= 3 ? Medals[place - 1].Outlined(8) with { Radius = 28 } : RowSurface,
        Box(1032, 128), parts);

    /// <summary>The place at the left end of a <see cref="PlaceRow"/>: a medal for the first three, else a number.</summary>
    public static Control PlaceBadge(int place, float size = 96)
    {
        if (place > 3) return Group(Box(size, size), Text(Heading, Stretch(-6), $"{place}"));
        var medal = Medals[place - 1];
        return LevelBadge(medal with { Top = medal.Shade(0.8f), Bottom = medal.Shade(0.5f) }, $"{place}", size);
    }

    private static Image PictureFrame(Plate color, float size, params ReadOnlySpan<Component> parts) =>
        Decoration(color.Outlined(0) with { Radius = size / 4 }, Box(size, size))
            .Has(new Mask { Radius = size / 5 }.At(Stretch(6)).Has(parts));
}

using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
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
        Decoration(TileSurface(rarity), Box(size, size)).Has(
            picture.Fit(Stretch(4, 2, 4, size * 0.22f)),
            Decoration(new Plate(Ink.WithAlpha(0.62f)) { Radius = 17 }, BottomStrip(34, y: 17))
                .Has(level.Fit(PlateNumber with { Size = MinFontSize }, Stretch(0, -4, 0, -4))));

    /// <summary>For a <see cref="UnitTile"/> in a view with <see cref="RarityStates"/>.</summary>
    public static Image ColoredByRarity(this Image tile) => tile.OnRarity((_, color) => tile.Sprite = TileSurface(color));

    /// <summary>One row of a ranking. The first three places and the player have surfaces of their own.</summary>
    public static StateView<PlaceState> PlaceRow(params ReadOnlySpan<Component> parts) =>
        new StateView<PlaceState>().At(Box(1032, 128)).Has(
            Panel(RowSurface, Stretch()).OnState((Image surface, PlaceState state) => surface.Sprite = state switch
            {
                PlaceState.Other => RowSurface,
                PlaceState.Player => PlayerSurface,
                _ => MedalOf(state).Outlined(8) with { Radius = 28 },
            })).Has(parts);

    /// <summary>The place at the left end of a <see cref="PlaceRow"/>: a medal for the first three, else a number.</summary>
    /// <param name="isOnRow">Darkens the medal, which has the colour of the row.</param>
    public static StateView<PlaceState> PlaceBadge(LabelSlot place, float size = 96, bool isOnRow = true)
    {
        var medal = LevelBadge(Grey, place, size).At(Stretch());
        // A range such as "16-20" is wider than a medal.
        place.Label.At(Center().Sized(size * 2, size));
        return new StateView<PlaceState>().At(Box(size, size)).Has(medal.OnState((PlaceState state) =>
        {
            var isMedal = state is PlaceState.First or PlaceState.Second or PlaceState.Third;
            var color = isMedal ? MedalOf(state) : Grey;
            medal.Sprite = !isMedal ? new Plate(Color.Clear)
                : Ornaments.Hexagon(isOnRow ? color with { Top = color.Shade(0.8f), Bottom = color.Shade(0.5f) } : color);
            place.Label.Styled(isMedal ? Large.On(color) with { Size = size * 0.44f } : Heading with { Size = size * 0.58f });
        }));
    }

    private static Plate TileSurface(Plate rarity) =>
        rarity.Outlined(0) with { Radius = 20, ShadowOpacity = 0, BorderWidth = 3 };

    private static Plate MedalOf(PlaceState state) => Medals[state - PlaceState.First];

    private static Image PictureFrame(Plate color, float size, params ReadOnlySpan<Component> parts) =>
        Decoration(color.Outlined(0) with { Radius = size / 4 }, Box(size, size))
            .Has(new Mask { Radius = size / 5 }.At(Stretch(6)).Has(parts));
}

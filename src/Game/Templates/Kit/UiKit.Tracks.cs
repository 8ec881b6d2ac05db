using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// A track of levels with three lanes of rewards. In a narrow window it is vertical, with one lane left of its line and two right
// of it. In a wide window it is horizontal, with one lane above the line and two below it.
public static partial class UiKit
{
    /// <summary>
    /// A track is as wide as the lit column of a <see cref="Page"/>, which extends beyond the page on both sides.
    /// </summary>
    public const float TrackOverhang = 24, TrackWidth = 1080 + 2 * TrackOverhang;

    /// <summary>In a wide window.</summary>
    public const float WideTrackHeight = 800, WideTrackHeaderWidth = 372;

    // The distance of the line from the middle of the track.
    private const float TrackX = -150, WideTrackY = 110;

    private static readonly float[] laneEdges = [-TrackWidth / 2, TrackX, 196, TrackWidth / 2], slotCenters = [-376, 46, 366];
    private static readonly float[]
        wideLaneEdges = [WideTrackHeight / 2, WideTrackY, -170, -WideTrackHeight / 2], wideSlotCenters = [286, -56, -282];

    /// <summary>Places the part over the full length of a lane, from 0 to 2.</summary>
    public static T InTrackLane<T>(this T part, int lane) where T : Control =>
        part.At(Fraction(laneEdges[lane] / TrackWidth + 0.5f, 0, laneEdges[lane + 1] / TrackWidth + 0.5f, 1))
            .Wide(Fraction(0, wideLaneEdges[lane + 1] / WideTrackHeight + 0.5f, 1, wideLaneEdges[lane] / WideTrackHeight + 0.5f));

    /// <summary>Colours the paid lanes behind a list of steps.</summary>
    public static Control TrackLanes(Place place, Control list) => Group(place,
        Decoration(BluePage with { Radius = 0, Bottom = BluePage.Top }, Stretch()).InTrackLane(0).OnlyInWide(),
        Decoration(VioletPage with { Radius = 0, Bottom = VioletPage.Top }, Stretch()).InTrackLane(1),
        Decoration(WinePage with { Radius = 0, Bottom = WinePage.Top }, Stretch()).InTrackLane(2),
        Honeycomb(Fraction(TrackX / TrackWidth + 0.5f, 0, 1, 1), Ink.WithAlpha(0.16f)).Wide(Stretch()),
        list);

    /// <summary>The title of a lane. It is centred vertically while <paramref name="offer"/> is inactive.</summary>
    public static Button TrackHeader(Plate color, ImageSlot picture, LabelSlot title, Control offer) =>
        new Button { HasPressAnimation = false }.At(Stretch(TrackOverhang, 0, TrackOverhang, 0)).Has(
            Decoration(color.Outlined(6) with { Radius = 0, EdgeHighlight = 0 }, Stretch(-TrackOverhang, 0, -TrackOverhang, 0)),
            picture.Fit(Center(-112, 4).Sized(104, 96)),
            new Column { Alignment = new Vector2(0.5f) }.At(Center(46, 4).Sized(220, 120))
                .Has(title.Fit(Large.On(color) with { Size = 40 }, Box(220, 52)), offer),
            HoverHighlight().At(Stretch(-TrackOverhang, 0, -TrackOverhang, 0)));

    /// <summary>Holds the rewards of one lane in a step.</summary>
    public static Row TrackSlot(int lane) => new Row { Spacing = 8 }.At(Center(slotCenters[lane]).Sized(260, 176))
        .Wide(Center(0, wideSlotCenters[lane]));

    /// <summary>The line and the level badge of a step. Code activates the four images according to the progress.</summary>
    public static Control TrackStep(LabelSlot level, Image upcoming, Image reached, Image lineAbove, Image lineBelow)
    {
        reached.Sprite = Ornaments.Hexagon(Green);
        return Group(Stretch(),
            upcoming.Colored(Ink.WithAlpha(0.34f)).At(Stretch()),
            Line(new Image { Color = Ink }, 0, 1, 32),
            Line(lineAbove.Colored(Green.Bottom), 0, 0.5f, 22),
            Line(lineBelow.Colored(Green.Bottom), 0.5f, 1, 22),
            Decoration(Ornaments.Hexagon(Grey), Center(TrackX).Sized(112, 112)).Wide(Center(0, WideTrackY))
                .Has(reached.At(Stretch()), level.Fit(Large, Stretch(14))));

        // From the side of the previous level to that of the next one.
        static Image Line(Image line, float start, float end, float width) => line
            .At(Fraction(0.5f, 1 - end, 0.5f, 1 - start).Sized(width, 2) with { Position = new Vector2(TrackX, 0) })
            .Wide(Fraction(start, 0.5f, end, 0.5f).Sized(2, width) with { Position = new Vector2(0, WideTrackY) });
    }

    /// <summary>Points at its position until the next press. It starts inactive.</summary>
    public static Control PointingHand() => TappingHand().Scaled(0.7f).With(new DisableOnTouch()).Inactive();

    /// <summary>A hand that keeps tapping its position.</summary>
    public static Control TappingHand()
    {
        var glove = Glove();
        var pressing = Host.Current.Assets.Get<Sprite>("Tutorial/HandTap");
        var open = glove.Sprite;
        var rest = glove.Transform.AnchoredPosition;
        return Group(Box(0, 0), glove).With(new Timeline(_ => Tween.To(1f, -0.4f, 0.5, lift =>
        {
            glove.Sprite = lift > 0 ? open : pressing;
            glove.Transform.AnchoredPosition = rest + new Vector2(24, -44) * Math.Max(lift, 0);
        }).Eased(Ease.InOutSine).Looped(LoopMode.Yoyo).WithTarget(glove)).PlayOnEnable());
    }

    /// <summary>The hand sprite, with the fingertip at its parent's centre.</summary>
    public static Image Glove() => Decoration(Host.Current.Assets.Get<Sprite>("Tutorial/Hand"), Center(26, -84).Sized(240, 280));
}

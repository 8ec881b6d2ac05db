using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;

namespace Skirmish.Templates.Kit;

// List rows and reward tracks.
public static partial class UiKit
{
    private const float TrackX = -150;

    /// <summary>A row whose surface follows its state. Use <see cref="VisibleIn"/> for parts of single states.</summary>
    public static StateView<RowState> ListRow(params ReadOnlySpan<Component> parts) => new StateView<RowState>().At(Box(920, 180))
        .Has(Panel(RowSurface, Stretch()).OnState((Image surface, RowState state) =>
            surface.Sprite = state switch { RowState.Claimable => ClaimableSurface, RowState.Done => Inset, _ => RowSurface }))
        .Has(parts);

    /// <summary>The picture at the left end of a <see cref="ListRow"/>.</summary>
    public static Image RowPicture(ImageSlot picture) =>
        Decoration(new Plate(Color.White) { Radius = 22 }, Left(88, 4).Sized(144, 144))
            .Has(picture.Fit(Stretch(7)))
            .OnState((Image tile, RowState state) =>
            {
                tile.Color = (state == RowState.Claimable ? WarmLight : Ink).WithAlpha(0.36f);
                picture.Image.Color = Color.White.WithAlpha(state == RowState.Done ? 0.5f : 1);
            });

    /// <summary>Left-aligned text that stays readable on every surface of a <see cref="ListRow"/>.</summary>
    public static Label RowText(LabelSlot text, Place place, TextPreset? preset = null)
    {
        var normal = preset ?? Medium with { Size = 40 };
        return text.Fit(normal, place).AlignLeft().OnState((Label label, RowState state) => label.Styled(state switch
        {
            RowState.Claimable => normal with { Color = Brown, Outline = null },
            RowState.Done => normal with { Color = Muted },
            _ => normal,
        }));
    }

    /// <summary>A progress bar that turns grey when its <see cref="ListRow"/> is done.</summary>
    public static ProgressBar RowProgress() => ProgressBar(Green).OnState((ProgressBar bar, RowState state) =>
        bar.Fill.SetGreyscale(state == RowState.Done));

    /// <summary>Spaces milestones evenly along a bar, the last one at its end.</summary>
    public static ProgressBar MilestoneTrack(ProgressBar bar, params ReadOnlySpan<Control> milestones)
    {
        for (var i = 0; i < milestones.Length; i++) bar.Has(milestones[i].At(Anchor((i + 1f) / milestones.Length, 0.5f, 0, 70)));
        return bar;
    }

    /// <summary>A reward above the points or level that it needs.</summary>
    public static StateView<RewardState> Milestone(ImageSlot picture, LabelSlot goal)
    {
        var pill = Decoration(null, Bottom(25).Sized(124, 50)).Has(goal.Fit(Small, Stretch(4, 0, 4, 0)));
        return new StateView<RewardState>().At(Box(140, 190)).Has(
                Rays(Top(66).Sized(340, 340), Cream).VisibleIn(RewardState.Ready),
                picture.Fit(Top(66).Sized(156, 142)),
                pill,
                Badge().VisibleIn(RewardState.Ready),
                Art("Lock", TopRight(16, 20).Sized(56, 56)).VisibleIn(RewardState.Locked),
                Art("Check", Center(40, 6).Sized(76, 76)).VisibleIn(RewardState.Taken))
            .OnState((RewardState state) =>
            {
                picture.Image.Scaled(state == RewardState.Ready ? 1 : 0.88f);
                pill.Sprite = (state is RewardState.Ready or RewardState.Taken ? Green : Grey)
                    .Outlined(0) with
                { ShadowOpacity = 0 };
            });
    }

    /// <summary>The column titles above a list of <see cref="TrackStep"/>s.</summary>
    public static Control TrackHeader(LabelSlot free, LabelSlot premium, Button unlock) => Group(Box(1128, 120),
        Panel(Blue.Outlined(6) with { Radius = 0, EdgeHighlight = 0 }, Left(207).Sized(414, 120),
            free.Fit(Large.On(Blue), Stretch(40, 0, 16, 4))),
        Panel(Violet.Outlined(6) with { Radius = 0, EdgeHighlight = 0 }, Right(357).Sized(714, 120),
            Art("Crown", Left(92, 4).Sized(116, 100)),
            premium.Fit(Large.On(Violet), Stretch(160, 0, 300, 4)).AlignLeft(),
            unlock.At(Right(168, 2))));

    /// <summary>One level of a pass: the free reward left of the track, premium rewards right of it.</summary>
    public static StateView<TrackState> TrackStep(LabelSlot level, Control free, params ReadOnlySpan<Component> premium) =>
        new StateView<TrackState>().At(Box(1128, 208)).Has(
            new Image { Color = Color.Hex("#42218F") }.At(Stretch(414, -1, 0, 0)),
            new Image { Color = Ink.WithAlpha(0.34f) }.At(Stretch()).VisibleIn(TrackState.Upcoming),
            new Image { Color = Ink }.At(Center(TrackX).Sized(32, 210)),
            new Image { Color = Green.Bottom }.At(Center(TrackX).Sized(22, 212)).VisibleIn(TrackState.Reached),
            LevelBadge(Grey, level).At(Center(TrackX)).OnState((Image badge, TrackState state) =>
                badge.Sprite = Ornaments.Hexagon(state == TrackState.Reached ? Green : Grey)),
            free.At(Center(-376)),
            new Row { Spacing = 44 }.At(Stretch(480, 0, 84, 0)).Has(premium));

    /// <summary>A <see cref="ScrollList"/> without gaps, so that the steps form one track.</summary>
    public static ScrollView TrackList(Place place, params ReadOnlySpan<Component> steps) =>
        Scrolling(place, new Column().Has(steps));
}

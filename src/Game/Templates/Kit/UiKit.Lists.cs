using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// List rows and reward tracks.
public static partial class UiKit
{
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

    /// <summary>A blue button that turns gold while its <see cref="ListRow"/> is claimable.</summary>
    public static Button RowButton(LabelSlot text) => CustomButton(Blue, 216, 100,
        Decoration(ButtonSurface(Gold, 112, 10), Stretch(-2, -11, -2, -15)).Has(HoverHighlight()).VisibleIn(RowState.Claimable),
        text.Fit(Large, Stretch(12, 0, 12, 0))).DefaultIn(RowState.Claimable);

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
}

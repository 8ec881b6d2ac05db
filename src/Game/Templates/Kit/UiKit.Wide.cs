using Skirmish.Engine.Canvas.Layout;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Kit;

// The second arrangement of a screen, for windows that are clearly wider than high.
public static partial class UiKit
{
    private const float SideMargin = 40, AsideScale = 0.7f;

    /// <summary>Gives the part another place, and optionally another scale, while the window is wide.</summary>
    public static T Wide<T>(this T part, Place place, float scale = 1) where T : Control
    {
        var rect = part.Transform;
        var narrow = place;
        var narrowScale = Vector3.One;
        if (scale > 1) part.With(new Enlargement(scale));
        return part.WhenWide(isWide =>
        {
            if (isWide)
            {
                (narrow, narrowScale) = (Place.Of(rect), rect.LocalScale);
                rect.LocalScale = narrowScale * scale;
                place.ApplyTo(rect);
            }
            else
            {
                rect.LocalScale = narrowScale;
                narrow.ApplyTo(rect);
            }
        });
    }

    /// <summary>
    /// Any other difference, also of a camera or a model. The call gets true when the window becomes wide and false when it
    /// becomes narrow.
    /// </summary>
    public static T WhenWide<T>(this T part, Action<bool> arrange) where T : Component =>
        part.With(new WideArrangement(arrange));

    /// <summary>An overload that passes the part itself, for use inside an expression.</summary>
    public static T WhenWide<T>(this T part, Action<T, bool> arrange) where T : Component =>
        part.WhenWide(isWide => arrange(part, isWide));

    public static T OnlyInWide<T>(this T part) where T : Component =>
        part.Inactive().WhenWide(isWide => part.Object.SetActive(isWide));

    public static T NotInWide<T>(this T part) where T : Component => part.WhenWide(isWide => part.Object.SetActive(!isWide));

    /// <summary>In a wide dialog with two columns, the part lies across both.</summary>
    public static T AcrossColumns<T>(this T part) where T : Control => part.With(new AcrossColumns());

    /// <summary>In a wide dialog with two columns, the part has one for itself. Lists do so by themselves.</summary>
    public static T InOwnColumn<T>(this T part) where T : Control => part.With(new OwnColumn());

    /// <summary>In a wide dialog, the part stays above the next one. Section titles do so by themselves.</summary>
    public static T KeepWithNext<T>(this T part) where T : Control => part.With(new KeepsWithNext());

    /// <summary>In a wide dialog, the part takes the free height. Lists do so by themselves.</summary>
    public static T TakesFreeHeight<T>(this T part) where T : Control => part.With(new TakesFreeHeight());

    /// <summary>
    /// In a list with several columns, the part takes all of them if its preferred width needs them and nothing stands beside it.
    /// </summary>
    public static T FillsLine<T>(this T part) where T : Control => part.With(new FillsLine());

    /// <summary>Lets code move a dialog to the right side of a wide window, without dimming the rest.</summary>
    public static Control CanStandAside(this Control dialog, out SidePlacement placement)
    {
        var (dim, layout) = (dialog.Object.Children.First(), dialog.Object.FindInChildren<DialogLayout>()!);
        placement = new SidePlacement(isAside =>
        {
            dim.SetActive(!isAside);
            layout.MaxScale = isAside ? AsideScale : 1;
            dialog.At(isAside ? Right(390).Sized(0, 0).AtWindow() : Stretch());
        });
        return dialog.With(placement).WhenWide(placement.SetWide);
    }

    /// <summary>Places the part between the top bar and the bottom bar, which a wide window does not have.</summary>
    public static T BetweenBars<T>(this T part, float top = 0) where T : Control =>
        part.At(Stretch(0, TopBarHeight + top, 0, BottomBarHeight))
            .Wide(Stretch(0, TopBarHeight * BarScale + top, 0, 0).AtWindow());

    /// <summary>In a wide window, the grid of a list has as many columns as fit.</summary>
    public static Grid FillsWidth(this Grid grid)
    {
        var columns = grid.Columns;
        var width = new LayoutOverride();
        return grid.With(width).WhenWide(isWide => (grid.Columns, width.FlexibleWidth) = isWide ? (0, 1) : (columns, -1));
    }

    /// <summary>Parts that scroll with the list in a narrow window, and stand at its left in a wide one.</summary>
    /// <param name="width">The width of the parts in a wide window.</param>
    public static Control BesideList(float width, ScrollView list, params Control[] parts)
    {
        var side = new Column { Spacing = 12 }.At(TopLeft(width / 2 + SideMargin, 8).Sized(width, 0))
            .With(new ContentFitter { Height = true });
        side.Transform.Pivot = new Vector2(0.5f, 1);
        Show(isWide: false);
        return Group(Stretch(), list, side).WhenWide(Show);

        void Show(bool isWide)
        {
            foreach (var (i, part) in parts.Index())
            {
                part.Object.SetParent(isWide ? side.Object : list.Content.Object, keepWorld: false);
                part.Object.SiblingIndex = i;
            }
            list.At(isWide ? Stretch(width + 2 * SideMargin, 0, SideMargin, 0) : Stretch());
        }
    }

    /// <summary>Fills the parent with a part that is drawn at this scale.</summary>
    public static Place Shrunk(float scale)
    {
        var (start, end) = (0.5f - 0.5f / scale, 0.5f + 0.5f / scale);
        return Fraction(start, start, end, end);
    }
}

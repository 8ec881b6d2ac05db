using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Long lists that reuse their rows.
public static partial class UiKit
{
    /// <summary>A vertical list with a scrollbar in its right 28 units. Give it a delegate, or call <c>OfItems</c>.</summary>
    public static UpdatedScroller RecyclingList(Place place, float spacing = 20)
    {
        var list = new UpdatedScroller
        {
            spacing = spacing,
            padding = new Padding(0, spacing, 0, spacing),
            scrollbar = Scrollbar()
        };
        new ScrollView().At(place).With(list).Has(new Control(), list.scrollbar.Inactive());
        return list;
    }

    /// <summary>In a wide window, the list scrolls from left to right, and its scrollbar is at the bottom.</summary>
    public static UpdatedScroller HorizontalInWide(this UpdatedScroller list)
    {
        var bar = list.scrollbar!;
        foreach (var part in bar.Object.Children.Select(child => child.GetComponent<Image>()!)) part.Wide(Stretch(0, 12, 0, 4));
        bar.Wide(BottomStrip(28, y: 14, margin: 20));
        return list.WhenWide(isWide =>
        {
            bar.Direction = isWide ? Axis.Horizontal : Axis.Vertical;
            list.ChangeDirection(isWide ? UpdatedScrollDirectionEnum.Horizontal : UpdatedScrollDirectionEnum.Vertical);
        });
    }

    /// <summary>Makes the list a container of cells from the template with this key; see <see cref="AsCell"/>.</summary>
    public static UpdatedScroller OfItems(this UpdatedScroller list, string templateKey) =>
        list.With(new UpdatedScrollerContainerView { scroller = list, Template = Host.Current.Assets.GetTemplate(templateKey) });

    /// <summary>Makes the root of a template a stateful cell of a recycling list, and returns its view.</summary>
    /// <param name="width">The cell's length in a horizontal list, if it differs.</param>
    public static StatefulComponent AsCell(this UpdatedScrollerCeilView cell, float length, float? width = null)
    {
        cell.cellIdentifier = cell.Object.Name;
        cell.With(cell.layoutElement = new LayoutOverride { MinWidth = width ?? length, MinHeight = length });
        return cell.view = cell.AsView();
    }

    private static Scrollbar Scrollbar()
    {
        var handle = Decoration(new Plate(Color.White) { Radius = 6 }, Stretch(12, 0, 4, 0));
        var track = Decoration(new Plate(Ink.WithAlpha(0.45f)) { Radius = 6 }, Stretch(12, 0, 4, 0));
        return new Scrollbar { Handle = handle }.At(new Place(Vector2.UnitX, Vector2.One, new Vector2(-14, 0)).Sized(28, -40))
            .Has(track, handle)
            .With(new ControlStateWatcher(state => handle.Color = IsHighlighted(state) ? Color.White : Muted));
    }
}

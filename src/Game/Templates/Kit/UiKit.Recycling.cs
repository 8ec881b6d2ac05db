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

    /// <summary>Makes the list a container of cells from the template with this key; see <see cref="AsCell"/>.</summary>
    public static UpdatedScroller OfItems(this UpdatedScroller list, string templateKey) =>
        list.With(new UpdatedScrollerContainerView { scroller = list, Template = Host.Current.Assets.GetTemplate(templateKey) });

    /// <summary>Makes the root of a template a stateful cell of a recycling list, and returns its view.</summary>
    public static StatefulComponent AsCell(this UpdatedScrollerCeilView cell, float length)
    {
        cell.cellIdentifier = cell.Object.Name;
        cell.With(cell.layoutElement = new LayoutOverride { MinWidth = length, MinHeight = length });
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

using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Screen roots and the elements that float above screens.
public static partial class UiKit
{
    private static Plate BubbleSurface => Night with { Radius = 32, BorderWidth = 5, BorderColor = Cream, EdgeHighlight = 0 };

    /// <summary>Makes the screen an overlay that fades in and out, with the given counters above it.</summary>
    public static T Overlay<T>(this T screen, CounterType counters = 0) where T : BaseLayout
    {
        screen.IsOverlay = true;
        screen.CurrencyCounters = counters;
        return screen.With(new ControlGroup { Alpha = 0 });
    }

    /// <summary>The body text of a dialog, on a surface that grows with it.</summary>
    public static Image Paragraph(LabelSlot text) => Panel(Inset, Box(ContentWidth, 0),
            text.Fit(Large, Box(ContentWidth - 80, 0)).With(new LayoutOverride { MinHeight = 160 }))
        .With(new Column { StretchesChildren = true, Padding = 40 }, new LayoutOverride { Width = ContentWidth });

    /// <summary>Builds a tooltip: a panel with an arrow, below a transparent button that closes it.</summary>
    /// <param name="width">Null fits the panel to its content.</param>
    public static T Tooltip<T>(this T tooltip, float? width, Control content) where T : BasePopup<T>
    {
        var group = new ControlGroup();
        tooltip.closeButton = new Button { HasPressAnimation = false, CanHaveFocus = false }.At(Stretch(0, 26, 0, 26)).Cancels();
        tooltip.arrow = Group(Box(120, 0), BubbleArrow().At(Center(0, 28)));
        tooltip.popup = new Column { StretchesChildren = true, Padding = new Padding(36, 56, 36, 56) }.At(Box(width ?? 0, 0))
            .With(new ContentFitter { Width = width == null, Height = true }, group, new Timeline(timeline => new Sequence()
                .Then(timeline.Transform.PopIn()).Join(group.FadeTo(1, 0.12).From(0f))).PlayOnEnable())
            .Has(tooltip.arrow.IgnoreLayout(), Decoration(BubbleSurface, Stretch(0, 26, 0, 26)).IgnoreLayout(), content,
                tooltip.closeButton.IgnoreLayout());
        return tooltip.At(Stretch().AtWindow()).With(new DrawOrder { Order = ScreenOrders.Tooltip }).Has(tooltip.popup);
    }

    /// <summary>The panel of a tooltip as a row that fits its parts, for a tooltip that belongs to one screen.</summary>
    public static Row BubbleRow() => new Row { Spacing = 8, Padding = 24 }.At(Box(0, 0))
        .With(new Image { Sprite = BubbleSurface }, new ContentFitter { Width = true, Height = true });

    /// <summary>One sentence of a tutorial, as wide as its text. It does not block the pointer.</summary>
    public static Control HintBubble(LabelSlot text)
    {
        text.Label.IsWrapped = false;
        return BubbleRow().Has(text.Fit(Large, Center()))
            .With(new ControlGroup { ReceivesPointer = false }, TimelinePresets.Pop().PlayOnEnable());
    }

    /// <summary>Place it below the panel, with its centre on the panel's edge.</summary>
    public static Image BubbleArrow() => Decoration(new Plate(Cream) { Radius = 6 }, Box(42, 42)).Tilted(45);

    /// <summary>A dark strip with a message, as high as its text. It does not block the pointer.</summary>
    public static Image Toast(LabelSlot text) =>
        Decoration(Pill with { Radius = 36, ShadowOpacity = 0.6f, BorderWidth = 4, BorderColor = Yellow }, Box(ContentWidth, 0))
            .With(new Column { StretchesChildren = true, Padding = new Padding(40, 26, 40, 28) },
                new ContentFitter { Height = true }, TimelinePresets.Pop().PlayOnEnable())
            .Has(text.Fit(Large, Box(ContentWidth - 80, 0)));
}

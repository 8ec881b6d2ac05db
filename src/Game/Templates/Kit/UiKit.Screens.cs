using Skirmish.Ui.Screens;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;

namespace Skirmish.Templates.Kit;

// Screen roots and the elements that float above screens.
public static partial class UiKit
{
    /// <summary>Makes the screen an overlay that fades in and out, with the given counters above it.</summary>
    public static T Overlay<T>(this T screen, CounterType counters = 0) where T : BaseLayout
    {
        screen.IsOverlay = true;
        screen.CurrencyCounters = counters;
        return screen.With(new ControlGroup { Alpha = 0 });
    }

    /// <summary>A dark strip with a message, as high as its text. It does not block the pointer.</summary>
    public static Image Toast(LabelSlot text) =>
        Decoration(Pill with { Radius = 36, ShadowOpacity = 0.6f, BorderWidth = 4, BorderColor = Yellow }, Box(ContentWidth, 0))
            .With(new Column { StretchesChildren = true, Padding = new Padding(40, 26, 40, 28) },
                new ContentFitter { Height = true }, TimelinePresets.Pop().PlayOnEnable())
            .Has(text.Fit(Large, Box(ContentWidth - 80, 0)));
}

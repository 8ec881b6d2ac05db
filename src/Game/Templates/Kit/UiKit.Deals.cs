using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Patterns of offers that list benefits and plans.
public static partial class UiKit
{
    /// <summary>An overlay whose rewards fly to the coin and diamond counters. The counters do not open the shop.</summary>
    public static T OverlayWithBalance<T>(this T screen) where T : BaseLayout
    {
        screen.CanCounterOpenShop = false;
        return screen.Overlay(CounterType.Soft | CounterType.Hard);
    }

    /// <summary>A picture and one or two lines about what an offer gives.</summary>
    public static Image Benefit(Image picture, LabelSlot text, float width = ContentWidth, float height = 120) =>
        Panel(Inset, Box(width, height),
            picture.At(Left(height * 0.62f).Sized(height * 0.92f, height * 0.8f)),
            text.Fit(height < 120 ? Medium : Large, Stretch(height * 1.24f, 4, 32, 4)).AlignLeft());

    /// <summary>A <see cref="TimerChip"/> with the view that counts it down.</summary>
    public static Image Countdown(out TimerView timer, float width = 330)
    {
        timer = new TimerView { timeText = Text() };
        return TimerChip(timer.timeText).WithWidth(width).With(timer);
    }

    /// <summary>Moves a picture slowly up and down.</summary>
    public static Control Floating(this Control picture, float seconds = 1.6f) =>
        Group(Stretch(), picture).With(new PositionTweener
        {
            startValue = new Vector3(0, -7, 0),
            endValue = new Vector3(0, 7, 0),
            duration = seconds,
            animationCurve = new Curve(new(0, 0), new(1, 1)),
        });
}

using Skirmish.Framework.Tweening;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// The buttons in the side columns of the main menu.
public static partial class UiKit
{
    /// <summary>A <see cref="Shortcut"/> that pops in and pulses. Assigns the button and both tweeners.</summary>
    /// <param name="parts">Badges, a <see cref="SideTimer"/> and other parts that move with the button.</param>
    public static T AsSideButton<T>(
        this T root, Plate color, ImageSlot picture, LabelSlot caption, params ReadOnlySpan<Component> parts)
        where T : MainButton => root.AsSideButton(Shortcut(color, picture, caption).Has(parts));

    public static T AsSideButton<T>(this T root, Button button) where T : MainButton
    {
        root.button = button;
        root.positionTweener = new PositionTweener
        {
            startValue = new Vector3(0, -2000, 0),
            animationCurve = new Curve(new(0, 0, SlopeOut: 3.2f), new(1, 1)),
            duration = 0.45f,
            isLoop = false,
            IsOnEnable = false,
        };
        root.scaleTweener = new ScaleTweener
        {
            startValue = Vector3.One,
            endValue = new Vector3(1.08f),
            duration = 0.18f,
            animationCurve = new Curve(new(0, 0), new(1, 1)),
            isLoop = false,
            loopsCount = 2,
            IsOnEnable = false,
        };
        return root.At(Box(170, 196)).Has(Group(Box(170, 150), button).With(root.positionTweener, root.scaleTweener));
    }

    /// <summary>The countdown below the caption of a side button.</summary>
    public static TimerView SideTimer()
    {
        var timer = new TimerView { timeText = Text(Small with { Color = Yellow }, Stretch()) };
        timer.timeText.IsWrapped = false;
        Decoration(Pill, Bottom(-24).Sized(196, 40)).Has(timer.timeText).With(timer);
        return timer;
    }
}

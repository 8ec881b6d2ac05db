using Skirmish.Engine.Input;
using Skirmish.Framework.Values;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Tooltips that open when the mouse or the keyboard focus rests on a control.
public static partial class UiKit
{
    public static T Explained<T>(this T control, string key) where T : Control => control.Explained(() => Localize(key));

    /// <summary>Adds a highlighted line that says when the control unlocks, or what its badge means.</summary>
    /// <param name="badgeKey">The text for the badge, shown while the badge is visible.</param>
    /// <param name="getLockedHint">Returns a localized text, or null if the control is not locked.</param>
    public static T Explained<T>(
        this T control, string key, Control badge, string badgeKey, Func<string?>? getLockedHint = null) where T : Control =>
        control.Explained(key, () => getLockedHint?.Invoke() ?? (badge.IsActive ? Localize(badgeKey) : null));

    /// <summary>Adds a highlighted line unless <paramref name="getState"/> returns null.</summary>
    public static T Explained<T>(this T control, string key, Func<string?> getState) where T : Control =>
        control.Explained(() => getState() is { } state
            ? $"{Localize(key)}\n{state.Colored(Yellow.ToHex())}" : Localize(key));

    /// <summary>For a text that changes.</summary>
    /// <param name="part">A part that extends beyond the control, for the tooltip to point at.</param>
    public static T Explained<T>(this T control, Func<string> getText, Control? part = null) where T : Control
    {
        control.ReceivesPointer = true;
        return control.With(new Explanation(getText) { Part = part });
    }

    /// <summary>The key of a HUD button, on its top left corner.</summary>
    public static Image KeyCap(Key key) => KeyCap(Text(key.Caption()));

    public static Image KeyCap(LabelSlot key) =>
        Decoration(Tintable.Outlined(10) with { Radius = 12 }, TopLeft(12, 12).Sized(54, 60)).Has(
            key.Fit(Small with { Color = Ink, Outline = null }, Stretch(0, 0, 0, 10)));
}

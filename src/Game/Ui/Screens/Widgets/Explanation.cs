using Skirmish.Engine.Input;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Says what a control is for. <see cref="ExplanationTrigger"/> shows it in a tooltip.</summary>
public sealed class Explanation(Func<string> getText) : Component
{
    /// <summary>The part that the tooltip points at while the part is visible. By default it is the whole control.</summary>
    public Control? Part { get; init; }

    public RectTransform Target => Part is { IsActive: true } ? Part.Transform : (RectTransform)Object.Transform;

    /// <summary>Localized. Also names the key that presses the control.</summary>
    public string Text => GetComponent<InteractiveControl>()?.ShortcutKey is { } key
        ? $"{getText()}\n{TarnWrapper.LocalizationManager.Format("explain_key", key.Caption())}" : getText();
}

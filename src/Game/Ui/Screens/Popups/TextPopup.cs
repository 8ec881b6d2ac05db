/*
 * Shows a text in the shared tooltip, either until a press or as a hint that a stream can also
 * end. Both ways go through Render, which must undo what the previous use left on the reused
 * instance. Preload must run before the first show.
 */
using System.Reactive;
using System.Reactive.Disposables;

namespace Skirmish.Ui.Screens.Popups;

public sealed class TextPopup : BasePopup<TextPopup>
{
    private const double HintSeconds = 2.5;
    private const float MaxTextWidth = 640;

    public Label textComponent = null!;
    public LayoutOverride textWidth = null!;

    private IDisposable hintEnd = Disposable.Empty;

    public static void Preload() => LoadTemplate("TextPopup");

    public static void Show(RectTransform targetRect, string text, bool isPreferredUp, TextAlign textAlignment) =>
        Show(targetRect, isPreferredUp, view => view.Render(text, textAlignment, end: null));

    /// <summary>Does not block the pointer, and closes by itself or at the next press.</summary>
    public static void ShowHint(RectTransform targetRect, string text) =>
        ShowHint(targetRect, text, RealTime.Every(HintSeconds).Select(_ => Unit.Default));

    /// <summary>Closes when <paramref name="end"/> emits, or at the next press.</summary>
    public static void ShowHint(RectTransform targetRect, string text, IObservable<Unit> end) =>
        Show(targetRect, isPreferredUp: true, view => view.Render(text, TextAlign.Center, end));

    private void Render(string text, TextAlign alignment, IObservable<Unit>? end)
    {
        (textComponent.Align, textComponent.Text) = (alignment, text);
        // A text measured at 200 gets a width of 201.
        textWidth.Width = textComponent.PreferredSize(MaxTextWidth).X + 1;
        // Also decides whether the base class remembers the closing press.
        closeButton.ReceivesPointer = end == null;
        // Otherwise a hint replaced after one second would still hide its successor 1.5 seconds
        // later.
        hintEnd.Dispose();
        if (end != null)
            hintEnd = end.Take(1).Subscribe(_ => Object.SetActive(false)).UntilDestroyed(this);
    }
}

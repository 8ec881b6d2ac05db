using System.Reactive.Disposables;

namespace Skirmish.Ui.Screens.Popups;

public sealed class TextPopup : BasePopup<TextPopup>
{
    private const double HintSeconds = 2.5;

    public Label textComponent = null!;

    private IDisposable hintTimeout = Disposable.Empty;

    public static void Preload() => LoadTemplate("TextPopup");

    public static void Show(RectTransform targetRect, string text, bool isPreferredUp, TextAlign textAlignment) =>
        Show(targetRect, isPreferredUp, view => view.Render(text, textAlignment, isHint: false));

    /// <summary>Does not block the pointer, and closes by itself or at the next press.</summary>
    public static void ShowHint(RectTransform targetRect, string text) =>
        Show(targetRect, isPreferredUp: true, view => view.Render(text, TextAlign.Center, isHint: true));

    private void Render(string text, TextAlign alignment, bool isHint)
    {
        (textComponent.Align, textComponent.Text) = (alignment, text);
        closeButton.ReceivesPointer = !isHint;
        hintTimeout.Dispose();
        if (isHint)
            hintTimeout = RealTime.Every(HintSeconds).Merge(Host.Current.Pointers.Down.Select(_ => 0L)).Take(1)
                .Subscribe(_ => Object.SetActive(false)).UntilDestroyed(this);
    }
}

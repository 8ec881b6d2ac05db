namespace Skirmish.Ui.Screens.Popups;

public sealed class TextPopup : BasePopup<TextPopup>
{
    public Label textComponent = null!;

    public static void Preload() => LoadTemplate("TextPopup");

    public static void Show(RectTransform targetRect, string text, bool isPreferredUp, TextAlign textAlignment) =>
        Show(targetRect, isPreferredUp, view => (view.textComponent.Align, view.textComponent.Text) = (textAlignment, text));
}

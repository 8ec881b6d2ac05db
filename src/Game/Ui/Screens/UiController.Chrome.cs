namespace Skirmish.Ui.Screens;

// The top panel and the bottom buttons.
public sealed partial class UiController
{
    public void Initialize(CommonUiData commonUiData)
    {
        CommonUiData = commonUiData;
    }

    private void HighlightBottomButtons(BaseLayout layout) { }

    private void ApplyChrome(BaseLayout layout, bool appliesCounters, bool hasBottomButtons) { }

    private void HideChrome() { }
}

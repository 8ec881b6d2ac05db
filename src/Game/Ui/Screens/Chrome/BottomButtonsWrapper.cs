namespace Skirmish.Ui.Screens.Chrome;

public sealed class BottomButtonsWrapper : Control
{
    private const float HiddenY = -500, SlideSeconds = 0.5f, MaxWideWidth = 960;

    /// <summary>Shop, main menu and garage, in this order.</summary>
    public MenuButton[] MenuButtons = null!;

    /// <summary>The part that slides out of the window.</summary>
    public Control bar = null!;

    /// <summary>The surface with the buttons.</summary>
    public Control strip = null!;

    private Control? wideArea;

    public MenuButton this[MenuButtonType type] => MenuButtons.First(button => button.menuButtonType == type);

    /// <param name="wideArea">The part of the top panel in which the buttons stand in a wide window.</param>
    public void Initialize(Control wideArea) => this.wideArea = wideArea;

    public void SetVisible(bool isVisible)
    {
        Tween.KillAll(bar.Transform);
        bar.Object.SetActive(isVisible);
        bar.GetComponent<ControlGroup>()?.ReceivesPointer = true;
        bar.Transform.AnchoredPosition = Vector2.Zero;
    }

    // The area is rarely centred, because it depends on the counters. The buttons are centred as far as it allows.
    protected override void OnLateUpdate()
    {
        if (wideArea == null || !Host.Current.Canvases.IsWide) return;
        var area = bar.Transform.RectOf(wideArea.Transform);
        var rect = strip.Transform;
        var width = Math.Min(area.Width, MaxWideWidth);
        var x = Math.Max(Math.Min(0, area.Right - width / 2), area.Left + width / 2);
        rect.Size = rect.Size with { X = width };
        rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    }

    /// <summary>The buttons ignore keys and clicks until they are shown again.</summary>
    public void SlideOut()
    {
        bar.GetComponent<ControlGroup>()?.ReceivesPointer = false;
        // In a wide window, the bar is at the top.
        bar.Transform.MoveAnchoredTo(new Vector2(0, Host.Current.Canvases.IsWide ? -HiddenY : HiddenY), SlideSeconds);
    }
}

namespace Skirmish.Ui.Screens.Chrome;

public sealed class BottomButtonsWrapper : Control
{
    private const float HiddenY = -500, SlideSeconds = 0.5f;

    /// <summary>Shop, main menu and garage, in this order.</summary>
    public MenuButton[] MenuButtons = null!;

    /// <summary>The part that slides out of the window.</summary>
    public Control bar = null!;

    public MenuButton this[MenuButtonType type] => MenuButtons.First(button => button.menuButtonType == type);

    public void SetVisible(bool isVisible)
    {
        Tween.KillAll(bar.Transform);
        bar.Object.SetActive(isVisible);
        bar.Transform.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>In a wide window, the bar is at the top.</summary>
    public void SlideOut() =>
        bar.Transform.MoveAnchoredTo(new Vector2(0, Host.Current.Canvases.IsWide ? -HiddenY : HiddenY), SlideSeconds);
}

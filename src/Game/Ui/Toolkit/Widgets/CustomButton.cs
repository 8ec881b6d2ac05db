using Skirmish.Engine.Input;

namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>A component on the object of a <see cref="CustomButton"/> that reacts to a click before its listeners.</summary>
public interface ICustomButtonClickHandler
{
    void ButtonClicked();
}

/// <summary>A button without a look of its own. It ignores input while a second finger is down.</summary>
public class CustomButton : Control, IPressHandler, IReleaseHandler, IClickHandler
{
    private Finger? pressingFinger;
    private bool isPointerOver;
    private IReadOnlyList<ICustomButtonClickHandler>? buttonClickHandlers;

    public CustomButton() => ReceivesPointer = true;

    public event Action? Click;

    public bool Interactable { get; set; } = true;

    /// <summary>Raises <see cref="Click"/> even if the button is not interactable, and skips the click handlers.</summary>
    public void ForceClick() => Click?.Invoke();

    public void PushButton() => ButtonPushed();
    public void ReleaseButton() => ButtonReleased();

    void IPressHandler.OnPress(Finger finger)
    {
        if (!Accepts(finger)) return;
        pressingFinger = finger;
        isPointerOver = true;
        ButtonPushed();
    }

    void IReleaseHandler.OnRelease(Finger finger)
    {
        ButtonReleased();
        pressingFinger = null;
    }

    void IClickHandler.OnClick(Finger finger)
    {
        if (!Accepts(finger)) return;
        foreach (var handler in buttonClickHandlers ??= Object.GetComponents<ICustomButtonClickHandler>())
            handler.ButtonClicked();
        Click?.Invoke();
    }

    // Polled, because the engine sends no hover events during a press.
    protected override void OnUpdate()
    {
        if (pressingFinger == null || Transform.ContainsScreenPoint(pressingFinger.Position) == isPointerOver) return;
        isPointerOver = !isPointerOver;
        if (!isPointerOver) ButtonReleased();
        else if (Accepts(pressingFinger)) ButtonPushed();
    }

    protected virtual void ButtonPushed() { }

    /// <summary>Also called when the pointer slides off during a press.</summary>
    protected virtual void ButtonReleased() { }

    private bool Accepts(Finger finger) => Interactable && Host.Current.Pointers.Fingers.All(other => other == finger);
}

/*
 * Turns clicks on the three buttons into a close request or a yes-or-no answer for whoever listens
 * to its events. OnFocus subscribes and OnBlur drops all three subscriptions at once, so the two
 * must alternate: a second focus would overwrite `clicks` and lose the handle to the first set.
 */
using System.Reactive.Disposables;

namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>A yes-or-no question. Its buttons work only while it is focused.</summary>
public abstract class ConfirmationScreenAbstract : ScreenAbstract
{
    public Button closeButton = null!, yesButton = null!, noButton = null!;

    private IDisposable? clicks;

    public event Action? CloseButtonClick;
    public event Action<bool>? ResultSelected;

    public override void OnFocus()
    {
        base.OnFocus();
        clicks = new CompositeDisposable(
            closeButton.OnClick.Subscribe(_ => CloseButtonHandler()),
            yesButton.OnClick.Subscribe(_ => ResultSelected?.Invoke(true)),
            noButton.OnClick.Subscribe(_ => ResultSelected?.Invoke(false)));
    }

    public override void OnBlur()
    {
        base.OnBlur();
        clicks?.Dispose();
    }

    protected void CloseButtonHandler() => CloseButtonClick?.Invoke();
}

/*
 * Passes the clicks of a notice's buttons on as events, which a controller subscribes to. The two
 * concrete screens add no behavior and serve as distinct types.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>A view with up to three buttons. It does not close itself; its owner decides.</summary>
public abstract class NoticeScreen : ScreenAbstract
{
    /// <summary>
    /// A button may be null if the layout lacks it; its event is then not raised by a click.
    /// </summary>
    public Button? backButton, closeButton, continueButton;

    public event Action? BackButtonClicked, CloseButtonClicked, ContinueButtonClicked;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Subscribed at each enabling and ended at disabling, so that showing the screen again
        // does not raise an event twice per click.
        backButton?.OnClick.Subscribe(_ => BackButtonListener()).UntilDisabled(this);
        closeButton?.OnClick.Subscribe(_ => CloseButtonListener()).UntilDisabled(this);
        continueButton?.OnClick.Subscribe(_ => ContinueButtonListener()).UntilDisabled(this);
    }

    protected virtual void BackButtonListener() => BackButtonClicked?.Invoke();
    protected virtual void CloseButtonListener() => CloseButtonClicked?.Invoke();
    protected virtual void ContinueButtonListener() => ContinueButtonClicked?.Invoke();
}

public class NoConnectionScreen : NoticeScreen;

public class NoPurchaseScreen : NoticeScreen;

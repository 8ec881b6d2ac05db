using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>A view with up to three buttons. It does not close itself; its owner decides.</summary>
public abstract class NoticeScreen : ScreenAbstract
{
    public Button? backButton, closeButton, continueButton;

    public event Action? BackButtonClicked, CloseButtonClicked, ContinueButtonClicked;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        backButton?.OnClick.Subscribe(_ => BackButtonClicked?.Invoke()).UntilDisabled(this);
        closeButton?.OnClick.Subscribe(_ => CloseButtonClicked?.Invoke()).UntilDisabled(this);
        continueButton?.OnClick.Subscribe(_ => ContinueButtonClicked?.Invoke()).UntilDisabled(this);
    }
}

public class NoConnectionScreen : NoticeScreen;

public class NoPurchaseScreen : NoticeScreen;

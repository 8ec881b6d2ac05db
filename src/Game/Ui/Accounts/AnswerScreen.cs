using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <summary>A screen that every button closes. Yields true for the yes button, and false for the others and Escape.</summary>
public abstract class AnswerScreen : AsyncResultScreenAbstract<bool>
{
    public Button yesButton = null!;
    public Button? noButton, closeButton;

    public override void OnHide()
    {
        base.OnHide();
        SetResult(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        yesButton.OnClick.Subscribe(_ =>
        {
            SetResult(true);
            Navigation.Pop();
        }).UntilDisabled(this);
        noButton?.OnClick.Subscribe(_ => Navigation.Pop()).UntilDisabled(this);
        closeButton?.OnClick.Subscribe(_ => Navigation.Pop()).UntilDisabled(this);
    }
}

using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>Closes a notice when any of its buttons is clicked.</summary>
public abstract class NoticeScreenController<TScreen> : ScreenControllerAbstract<TScreen> where TScreen : NoticeScreen
{
    public override void OnFocus()
    {
        Screen.BackButtonClicked += Navigation.Pop;
        Screen.CloseButtonClicked += Navigation.Pop;
        Screen.ContinueButtonClicked += Navigation.Pop;
    }

    public override void OnBlur()
    {
        Screen.BackButtonClicked -= Navigation.Pop;
        Screen.CloseButtonClicked -= Navigation.Pop;
        Screen.ContinueButtonClicked -= Navigation.Pop;
    }
}

/*
 * Listens to the three click events of a notice between focus and blur, and answers each with a
 * pop of the navigation. A derived controller can override a single handler to react differently.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>Closes a notice when any of its buttons is clicked.</summary>
public abstract class NoticeScreenController<TScreen> : ScreenControllerAbstract<TScreen> where TScreen : NoticeScreen
{
    public override void OnFocus()
    {
        base.OnFocus();
        Screen.BackButtonClicked += BackButtonClickedHandler;
        Screen.CloseButtonClicked += CloseButtonClickedHandler;
        Screen.ContinueButtonClicked += ContinueButtonClickedHandler;
    }

    public override void OnBlur()
    {
        base.OnBlur();
        // Mirrors OnFocus: a handler left subscribed would be added again at the next focus, and
        // one click would then pop twice.
        Screen.BackButtonClicked -= BackButtonClickedHandler;
        Screen.CloseButtonClicked -= CloseButtonClickedHandler;
        Screen.ContinueButtonClicked -= ContinueButtonClickedHandler;
    }

    protected virtual void BackButtonClickedHandler() => Navigation.Pop();
    protected virtual void CloseButtonClickedHandler() => Navigation.Pop();
    protected virtual void ContinueButtonClickedHandler() => Navigation.Pop();
}

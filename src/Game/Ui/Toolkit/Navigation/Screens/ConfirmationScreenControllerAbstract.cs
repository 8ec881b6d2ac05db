/*
 * Funnels every way of leaving a confirmation into one answer. Between focus and blur it listens
 * to the view's events, and the close button, the yes and no buttons and the back action all end
 * in Answer.
 */
namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>Closes the screen, then yields true for "yes", and false for "no", the close button and Escape.</summary>
public abstract class ConfirmationScreenControllerAbstract<T> : AsyncResultScreenControllerAbstract<T, bool>
    where T : ConfirmationScreenAbstract
{
    public override void OnFocus()
    {
        Screen.CloseButtonClick += CloseButtonHandler;
        Screen.ResultSelected += ResultSelectedHandler;
    }

    public override void OnBlur()
    {
        Screen.CloseButtonClick -= CloseButtonHandler;
        Screen.ResultSelected -= ResultSelectedHandler;
    }

    public override bool BackHandler()
    {
        if (base.BackHandler()) Answer(false);
        return false;
    }

    protected virtual void CloseButtonHandler() => Answer(false);

    protected virtual void ResultSelectedHandler(bool result) => Answer(result);

    private void Answer(bool result)
    {
        // Going back comes before the result, so code that awaits the answer cannot resume ahead
        // of this call.
        Navigation.Back();
        SetResult(result);
    }
}

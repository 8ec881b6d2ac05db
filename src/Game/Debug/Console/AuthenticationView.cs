/*
 * Shows a password prompt and passes on what is submitted. It checks nothing itself: the
 * subscriber to Entered decides and then calls ShowError or Close.
 */
using System.Reactive;

namespace Skirmish.Debug.Console;

/// <summary>Asks for the console's password.</summary>
public sealed class AuthenticationView : Control
{
    public TextField input = null!;
    public Label exception = null!;
    public Button closeBtn = null!;

    public IObservable<string> Entered => input.Submitted;
    public IObservable<Unit> Closed => closeBtn.OnClick;

    public void Open()
    {
        exception.Object.SetActive(false);
        Object.SetActive(true);
        input.Focus();
    }

    public void Close()
    {
        Object.SetActive(false);
        // Empties the field without a change notification, so the next opening starts blank.
        input.SetWithoutNotify("");
    }

    public void ShowError() => exception.Object.SetActive(true);
}

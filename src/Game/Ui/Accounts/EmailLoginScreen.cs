using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Accounts;

/// <summary>
/// Asks for the player's e-mail address and password. If no account has the address, it asks whether to create one, and for the
/// password a second time.
/// </summary>
public sealed class EmailLoginScreen : ScreenAbstract
{
    public StatefulComponent view = null!;
    public Label headerText = null!, messageText = null!;
    public TextField addressField = null!, passwordField = null!, repeatField = null!;
    public Button closeButton = null!, loginButton = null!, backButton = null!, createButton = null!;

    private TextField? nextField;

    public event Action? Closed, Back, Submitted;

    public void AskForPassword(string address)
    {
        (addressField.Value, passwordField.Value) = (address, "");
        ShowLogin();
    }

    public void ShowLogin()
    {
        view.SetState(StateRole.Style1);
        Show("email_login_header", StateRole.Idle, "email_login_description");
        StartTyping(addressField.Value.Length == 0 ? addressField : passwordField);
    }

    public void ShowRegistration(bool isNewGame)
    {
        view.SetState(StateRole.Style2);
        Show("email_create_header", StateRole.Idle, isNewGame ? "email_create_new_game" : "email_create_description",
            addressField.Value);
        repeatField.Value = "";
        StartTyping(repeatField);
    }

    /// <param name="message">A localization key.</param>
    /// <param name="field">What the player has to change, if anything.</param>
    public void ShowError(string message, TextField? field = null)
    {
        Show(header: null, StateRole.Unavailable, message);
        if (field == null) return;
        // The player cannot see which letter of a password is wrong.
        if (field.IsMasked) field.Value = "";
        StartTyping(field);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        nextField?.Focus();
        nextField = null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        messageText.IsRichText = false;
        On(closeButton.OnClick, () => Closed?.Invoke());
        On(backButton.OnClick, () => Back?.Invoke());
        On(loginButton.OnClick, () => Submitted?.Invoke());
        On(createButton.OnClick, () => Submitted?.Invoke());
        On(addressField.Submitted, passwordField.Focus);
        On(passwordField.Submitted, () => Submitted?.Invoke());
        On(repeatField.Submitted, () => Submitted?.Invoke());

        void On<T>(IObservable<T> input, Action react) => input.Subscribe(_ => react()).UntilDestroyed(this);
    }

    // While the server is busy, another screen has the focus.
    private void StartTyping(TextField field)
    {
        if (State == ScreenState.Focus) field.Focus();
        else nextField = field;
    }

    private void Show(string? header, StateRole messageState, string message, params object[] values)
    {
        var texts = TarnWrapper.LocalizationManager;
        if (header != null) headerText.Text = texts.GetLocalizedString(header);
        messageText.Text = texts.Format(message, values);
        view.SetState(messageState);
    }
}

using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Accounts;

public enum AuthProviderState { Reset, Busy, Success, NoAccount, Failure }

/// <summary>A button that shows the outcome of its action. For developers, so the texts are not localized.</summary>
public sealed class AuthProviderButton(string defaultText) : StateView<AuthProviderState>
{
    public required Button Button { get; init; }
    public required Label Label { get; init; }

    public void ResetState(bool isInteractable) => SetState(defaultText, AuthProviderState.Reset, isInteractable);

    public void SetState(string text, AuthProviderState state, bool isInteractable) =>
        (Label.Text, State, Button.IsInteractable) = (text, state, isInteractable);
}

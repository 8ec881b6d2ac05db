namespace Skirmish.Ui.Screens.Popups;

/// <summary>All texts are localization keys or finished texts.</summary>
public record BaseConfirmationLayoutData(string Header, string Content, bool HasCloseButton)
{
    /// <summary>Null keeps the template's default picture.</summary>
    public Sprite? Picture { get; init; }
}

/// <summary>A message with one button.</summary>
public record InformationLayoutData(string Header, string Content, string Confirm, Action? ConfirmAction, bool HasCloseButton)
    : BaseConfirmationLayoutData(Header, Content, HasCloseButton);

/// <summary>A message with one button, where closing also runs an action.</summary>
public record HardInformationLayoutData(
    string Header, string Content, string Confirm, Action? ConfirmAction, Action? CloseAction, bool HasCloseButton)
    : BaseConfirmationLayoutData(Header, Content, HasCloseButton);

/// <summary>A question. <paramref name="Hide"/> labels the cancel button, <paramref name="Stay"/> the continue button.</summary>
public record ConfirmationLayoutData(
    string Header, string Content, string Hide, string Stay, Action? ContinueAction, Action? CancelAction)
    : BaseConfirmationLayoutData(Header, Content, HasCloseButton: true);

using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Accounts;

/// <summary>All texts are localization keys.</summary>
/// <param name="Look"><see cref="StateRole.ResultWin"/>, <see cref="StateRole.ResultLose"/>, or <see cref="StateRole.Idle"/> for
/// neither.</param>
/// <param name="Yes">The button that yields true.</param>
/// <param name="No">The button that yields false, if there is one.</param>
public sealed record AccountMessage(string Header, string Description, StateRole Look, string Yes, string? No = null);

/// <summary>A message or question about the account.</summary>
public sealed class AccountMessageScreen : AnswerScreen, IScreenData<AccountMessage>
{
    public StatefulComponent view = null!;
    public Label headerText = null!, descriptionText = null!, yesText = null!, noText = null!;

    public void SetData(AccountMessage message)
    {
        view.SetState(message.Look);
        headerText.Text = Localize(message.Header);
        descriptionText.Text = Localize(message.Description);
        yesText.Text = Localize(message.Yes);
        noButton!.Object.SetActive(message.No != null);
        if (message.No != null) noText.Text = Localize(message.No);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);
}

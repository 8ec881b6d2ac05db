using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <summary>A message or question about the account.</summary>
public abstract class AccountMessageScreen : AnswerScreen
{
    public StatefulComponent view = null!;
    public Label headerText = null!, descriptionText = null!, yesText = null!, noText = null!;

    /// <summary>All texts are localization keys.</summary>
    /// <param name="header">The title.</param>
    /// <param name="description">The message.</param>
    /// <param name="yes">The button that yields true.</param>
    /// <param name="no">The button that yields false, if there is one.</param>
    protected void Show(string header, string description, string yes, string? no = null)
    {
        headerText.Text = Localize(header);
        descriptionText.Text = Localize(description);
        yesText.Text = Localize(yes);
        noButton!.Object.SetActive(no != null);
        if (no != null) noText.Text = Localize(no);
    }

    protected void ShowResult(bool isSuccessful, string successDescription, string failDescription)
    {
        view.SetState(isSuccessful ? StateRole.ResultWin : StateRole.ResultLose);
        Show(isSuccessful ? SUCCESS_TEXT : FAIL_TEXT, isSuccessful ? successDescription : failDescription, BUTTON_CONTINUE);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);
}

using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Accounts;

/// <summary>A message or question about the account.</summary>
public abstract class AccountMessageScreen : ConfirmationScreenAbstract
{
    public StatefulComponent component = null!;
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
        noButton.Object.SetActive(no != null);
        if (no != null) noText.Text = Localize(no);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);
}

/*
 * Fills the texts of the no-connection screen; its controller calls Localize whenever the screen
 * is shown.
 */
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Shop.Payments;

public sealed class NoConnectionLayout : NoConnectionScreen
{
    public StatefulComponent view = null!;

    /// <summary>
    /// Looks the texts up at each call, so a later show uses whatever the manager returns then.
    /// </summary>
    public void Localize(ILocalizationManager texts)
    {
        view.SetText(TextRole.Header, texts.GetLocalizedString(NO_INTERNET_CONNECTION_HEADER));
        view.SetText(TextRole.Header1, texts.GetLocalizedString(NO_INTERNET_CONNECTION_DESCRIPTION_HEADER));
        view.SetText(TextRole.Description, texts.GetLocalizedString(NO_INTERNET_CONNECTION_DESCRIPTION));
        view.SetText(TextRole.ContinueText, texts.GetLocalizedString(BUTTON_CONTINUE));
    }
}

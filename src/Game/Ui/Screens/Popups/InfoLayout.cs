/*
 * Shows a header and a description that the player can only close. Initialize sets both texts, and
 * OnStarted connects the buttons to Hide.
 */
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Popups;

public sealed record InfoLayoutData(string HeaderLocalizationKey, string DescriptionLocalizationKey)
{
    /// <summary>Shown instead of the description key's text, for a text with arguments.</summary>
    public string? Description { get; init; }
}

public sealed class InfoLayout : BaseLayout, IInitializableLayout<InfoLayoutData>
{
    public StatefulComponent view = null!;

    /// <summary>
    /// Lets the layouts manager create another instance while one is in use.
    /// </summary>
    public override bool IsIndividual => false;

    public void Initialize(InfoLayoutData data, CommonUiData commonUiData)
    {
        view.SetText(TextRole.Header, commonUiData.LocalizationManager.GetLocalizedString(data.HeaderLocalizationKey));
        // Only null falls back to the key; an empty description is shown as it is.
        view.SetText(TextRole.Description,
            data.Description ?? commonUiData.LocalizationManager.GetLocalizedString(data.DescriptionLocalizationKey));
    }

    protected override void OnStarted() =>
        view.GetButtons(ButtonRole.Close).Select(button => button.OnClick).Merge().Subscribe(_ => Hide().Forget())
            .UntilDestroyed(this);
}

using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Views;

/// <summary>A fixed text of a <see cref="BaseView{TData}"/>, which is localized when the view is rendered.</summary>
public sealed class LocalizationComponent : Component
{
    public StatefulComponent view = null!;

    /// <summary>The key of the text.</summary>
    public string localizationPlacement = "";

    public void Localize(ILocalizationManager localizationManager) =>
        view.SetText(TextRole.Description, localizationManager.GetLocalizedString(localizationPlacement));
}

using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>The value of an offer in percent. It is hidden unless the offer is worth more than its price.</summary>
public sealed class ProfitView : Component
{
    public Label text = null!;

    public void Render(float profit)
    {
        text.Text = TarnWrapper.LocalizationManager.Format(PROFIT_PERCENT, (int)(profit * 100));
        Object.SetActive(profit > 1);
    }
}

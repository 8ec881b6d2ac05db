using System.Globalization;

namespace Skirmish.Battle.Units.Views;

/// The number that says how strong something is.
public class PowerView : Component
{
    public Label powerText = null!;

    public void Render(int power) => powerText.Text = power.ToString(CultureInfo.InvariantCulture);
}

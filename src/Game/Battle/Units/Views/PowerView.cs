using System.Globalization;

namespace Skirmish.Battle.Units.Views;

/// <summary>Displays a power value as a number.</summary>
public class PowerView : Component
{
    public Label powerText = null!;

    public void Render(int power) => powerText.Text = power.ToString(CultureInfo.InvariantCulture);
}

using System.Globalization;

namespace Skirmish.Battle.Units.Views;

/// <summary>Displays a power value as a number.</summary>
public class PowerView : Component, IDisposable
{
    // Power changes many times a second in a battle, so the usual values are formatted once.
    private static readonly string[] numbers = [.. Enumerable.Range(0, 1000).Select(Format)];

    public Label powerText = null!;

    public void Render(int power) => powerText.Text = power >= 0 && power < numbers.Length ? numbers[power] : Format(power);

    public virtual void Dispose() { }

    private static string Format(int power) => power.ToString(CultureInfo.InvariantCulture);
}

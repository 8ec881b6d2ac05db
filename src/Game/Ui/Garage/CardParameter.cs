using System.Globalization;
using Skirmish.Data.Units;

namespace Skirmish.Ui.Garage;

/// <summary>One stat on the card screen, with its gain at the next level.</summary>
public sealed class CardParameter : Control
{
    public Label valueText = null!, addValueText = null!, effectText = null!;

    public void Render(UnitParameter value, UnitParameter addValue, bool hasAnimation, int viewMultiplier)
    {
        var text = Format(value.Value, viewMultiplier);
        if (hasAnimation && text != valueText.Text) Transform.PunchScale(0.08f, 0.4, vibrato: 3);
        valueText.Text = text;
        addValueText.Text = $"+{Format(addValue.Value, viewMultiplier)}";
        addValueText.Object.SetActive(!value.IsLock && addValue.Value != 0);
    }

    /// <param name="format">The text, with {0} and its number format for the effect.</param>
    public void RenderEffect(string format, float effect) =>
        effectText.Text = string.Format(CultureInfo.InvariantCulture, format, effect);

    // Rounds up to one decimal. In float arithmetic, a representation error could add 0.1.
    private static string Format(float value, int multiplier) => $"{Math.Ceiling((decimal)value * multiplier * 10) / 10:0.#}";
}

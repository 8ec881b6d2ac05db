using Skirmish.Data.Units;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Garage;

/// <param name="CardParametersType">Selects the title.</param>
public sealed record UiParameter(CardParametersType CardParametersType, CardParameter CardParameter);

/// <summary>One stat on the card screen, with its gain at the next level.</summary>
public sealed class CardParameter : Control
{
    public Label titleText = null!, valueText = null!, addValueText = null!, effectText = null!;

    public void Render(string title, UnitParameter value, UnitParameter addValue, bool hasAnimation, float viewMultiplier)
    {
        titleText.Text = title;
        addValueText.Object.SetActive(!value.IsLock && addValue.Value != 0);
        SetValues(RoundUp(value.Value, viewMultiplier), RoundUp(addValue.Value, viewMultiplier), hasAnimation);
    }

    public void SetValues(float value, float addValue, bool hasAnimation)
    {
        var text = $"{value:0.#}";
        if (hasAnimation && text != valueText.Text) Transform.PunchScale(0.08f, 0.4, vibrato: 3);
        (valueText.Text, addValueText.Text) = (text, $"+{addValue:0.#}");
    }

    /// <param name="format">The text, with {0} and its number format for the effect.</param>
    public void RenderEffect(string format, float effect) => effectText.Text = format.FormatSafe(effect);

    // To one decimal. In float arithmetic, a representation error could add 0.1.
    private static float RoundUp(float value, float multiplier) =>
        (float)(Math.Ceiling((decimal)value * (decimal)multiplier * 10) / 10);
}

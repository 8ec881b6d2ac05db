/*
 * Draws one card from a rarity's icon and text colour, a caption supplied by the caller and a
 * token range.
 */
using Skirmish.Data;
using Skirmish.Framework.Values;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Rewards;

/// <summary>How many tokens of one rarity a closed chest may contain.</summary>
public sealed class UnknownCardView : Control
{
    public Image image = null!;
    public Label rarityText = null!, rangeText = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    public void Render(string headerText, Range<int> range, RareType rareType)
    {
        // The rarity must have an entry in unitRaritiesData, as a null look would throw on the
        // next line.
        var look = unitRaritiesData.Find(rareType)!;
        image.Sprite = look.UnknownIcon;
        (rarityText.Text, rarityText.Color) = (headerText, look.UnknownCardRangeTextColor);
        rangeText.Text = $"{range.Min}-{range.Max}";
    }
}

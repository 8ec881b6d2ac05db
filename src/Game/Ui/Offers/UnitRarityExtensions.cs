using Skirmish.Framework.SceneObjects;
using Skirmish.Publisher;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers;

public static class UnitRarityExtensions
{
    public static string GetName(this UnitRarityData look) =>
        TarnWrapper.LocalizationManager.GetLocalizedString(GetRareTypeKey(look.RareType));

    /// <summary>The name of the rarity in a colour tag.</summary>
    public static string GetColoredName(this UnitRarityData look)
    {
        var color = look.TextColor;
        return $"<color=#{Hex(color.R)}{Hex(color.G)}{Hex(color.B)}>{look.GetName()}</color>";

        static string Hex(float channel) => $"{(int)MathF.Round(channel * 255):X2}";
    }

    /// <summary>Replaces the children of <paramref name="parent"/> with the light effect of the rarity.</summary>
    public static void ShowFrameParticle(this UnitRarityData look, Control parent)
    {
        parent.Transform.Clear(isImmediate: true);
        parent.Has(look.OfferFrameParticle());
    }
}

using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;
using Skirmish.Publisher;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers;

public static class UnitRarityExtensions
{
    public static string GetName(this UnitRarityData look) =>
        TarnWrapper.LocalizationManager.GetLocalizedString(GetRareTypeKey(look.RareType));

    /// <summary>The name of the rarity in a colour tag.</summary>
    public static string GetColoredName(this UnitRarityData look) =>
        $"<color={look.TextColor.ToHex()}>{look.GetName()}</color>";

    /// <summary>Replaces the children of <paramref name="parent"/> with the light effect of the rarity.</summary>
    public static void ShowFrameParticle(this UnitRarityData look, Control parent)
    {
        parent.Transform.Clear(isImmediate: true);
        parent.Has(look.OfferFrameParticle());
    }
}

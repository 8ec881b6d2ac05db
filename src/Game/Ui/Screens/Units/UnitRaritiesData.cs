using Skirmish.Data;

namespace Skirmish.Ui.Screens.Units;

/// <summary>The look of each rarity.</summary>
public sealed record UnitRaritiesData(IReadOnlyList<UnitRarityData> Data)
{
    public UnitRarityData? Find(RareType rareType) => Data.FirstOrDefault(look => look.RareType == rareType);

    public UnitRarityData Get(RareType rareType) =>
        Find(rareType) ?? throw new InvalidDataException($"Invalid rare type: {rareType}");
}

/// <param name="OfferFrameParticle">Creates the light effect, which fills its parent.</param>
/// <param name="UnknownIcon">The picture of a card that is not revealed yet.</param>
public sealed record UnitRarityData(
    RareType RareType, Plate IconFrame, Sprite FieldFrame, Sprite Flag, Sprite ShopOfferBackground,
    Func<Control> OfferFrameParticle, Color FieldHeaderColor, Color TextColor, Color AbilityFrameColor, Sprite UnknownIcon,
    Color UnknownCardRangeTextColor);

public sealed record UnitTypeViewData(IReadOnlyDictionary<UnitType, Sprite> Icons);

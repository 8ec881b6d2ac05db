using Skirmish.Data;
using Skirmish.Data.Units;

namespace Skirmish.Ui.Screens.Units;

public readonly record struct AutoBattlerUnitViewAbilityData(Color FrameColor, Sprite? Icon, string DescriptionKey);

public sealed class AutoBattlerUnitAbilityView(UnitRaritiesData raritiesData, SpriteAtlas icons)
{
    public IReadOnlyList<AutoBattlerUnitViewAbilityData> GetAbilityData(IAutoBattlerAbility[] abilities, RareType rareType)
    {
        var frameColor = raritiesData.Get(rareType).AbilityFrameColor;
        return [.. abilities.OfType<IAutoBattlerAbility>()
            .Select(ability => new AutoBattlerUnitViewAbilityData(frameColor, icons[ability.IconId],
                $"auto_battler_ability_{ability.IconId}"))];
    }
}

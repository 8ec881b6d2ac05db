/*
 * Translates each listed rarity into the state of a stateful view that stands for it.
 */
using Skirmish.Data;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Extensions;

public static class StatefulComponentExtensions
{
    /// <summary>
    /// A value without an arm throws, so a new rarity needs its arm here.
    /// </summary>
    public static StateRole ToStateRole(this RareType rareType) => rareType switch
    {
        RareType.Common => StateRole.CommonRare,
        RareType.Uncommon => StateRole.UncommonRare,
        RareType.Rare => StateRole.RareRare,
        RareType.Epic => StateRole.EpicRare,
        RareType.Legendary => StateRole.LegendaryRare,
        RareType.Relic => StateRole.RelicRare,
        _ => throw new ArgumentOutOfRangeException(nameof(rareType), rareType, null),
    };
}

/*
 * Groups a unit's stats, their growth, its abilities and its body for the auto-battle, with
 * defaults for what the content omits.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Units;

public sealed class AutoBattlerParameters()
{
    public AutoBattlerParameters(IAutoBattlerAbility[]? abilities) : this() => Abilities = abilities ?? [];

    public UnitParameters BaseParameters { get; set; } = new();

    /// <summary>Growth of <see cref="BaseParameters"/> per level.</summary>
    public UnitParameters Upgrades { get; set; } = new();

    /// <summary>
    /// The converter handles each element, not the array; UnitData counts and logs elements that
    /// are null after loading.
    /// </summary>
    [JsonProperty(ItemConverterType = typeof(AutoBattlerAbilityConverter))]
    public IAutoBattlerAbility[] Abilities { get; set; } = [];
    public AutoBattlerBody Body { get; set; } = new();
}

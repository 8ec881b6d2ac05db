using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Offers;

/// <summary>The unit whose tokens an offer sells.</summary>
public sealed record OfferedUnit(TokenReward Tokens, UnitData Unit, UnitRarityData Look)
{
    public string AmountText => $"x{Tokens.Amount}";
    public bool IsNew => !Db.Instance.User.Value.UserUnits.ContainsKey(Unit.Id);

    /// <param name="owner">The activity or offer that an error names.</param>
    /// <exception cref="InvalidDataException">The offer has no tokens of a known unit, or the rarity has no look.</exception>
    public static OfferedUnit From(IOffer offer, UnitRaritiesData rarities, object owner)
    {
        var tokens = offer.Rewards.OfType<TokenReward>().FirstOrDefault();
        if (tokens == null || !Db.Instance.Content.Units.TryGetValue(tokens.Id, out var unit))
            throw new InvalidDataException($"Invalid rewards {owner}");
        return new(tokens, unit,
            rarities.Find(unit.RareType) ?? throw new InvalidDataException($"Invalid rare type {unit.RareType}"));
    }

    /// <summary>The unit's power at its maximum level, and its gain over the squad's unit of that type, if any.</summary>
    public string GetPowerText(ICombatPowerCalculator calculator)
    {
        var (content, user) = (Db.Instance.Content, Db.Instance.User.Value);
        var maxPower = calculator.Calculate(Unit.Id, content.Upgrades[Unit.RareType].MaxLevel);
        var id = user.SelectedUserUnits.FirstOrDefault(id => content.Units.GetValueOrDefault(id)?.UnitType == Unit.UnitType);
        var ownPower = id != null && user.UserUnits.TryGetValue(id, out var owned) ? calculator.Calculate(id, owned.Level) : 0;
        var gain = ownPower > 0 ? Math.Max(maxPower * 100 / ownPower - 100, 0) : 0;
        return gain > 0 ? $"{maxPower} <color=#6FEA32>+{gain}%</color>" : $"{maxPower}";
    }
}

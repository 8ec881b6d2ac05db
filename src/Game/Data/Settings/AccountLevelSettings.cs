namespace Skirmish.Data.Settings;

public sealed record AccountLevelSettings
{
    /// <summary>The level index from which the account level is displayed; 0 hides it.</summary>
    public int AfterLevel { get; init; }

    /// <summary>
    /// Row L holds the experience needed to leave level L. The bonuses at level L are those of the first L rows.
    /// </summary>
    public IReadOnlyList<AccountLevelUpgradeInfo> LevelUpgradeInfo { get; init; } = [];

    public IReadOnlyList<ExperienceByRareType> ExperienceByRareType { get; init; } = [];

    /// <summary>Beyond the last row, that row's amount.</summary>
    public int GetExperienceNeeded(int level) =>
        LevelUpgradeInfo.Count == 0 ? 0 : LevelUpgradeInfo[Math.Min(level, LevelUpgradeInfo.Count - 1)].ExperienceAmount;

    /// <summary>In percent.</summary>
    public (float Damage, float Gold) GetBonuses(int level) =>
        (LevelUpgradeInfo.Take(level).Sum(row => row.DamageBonus), LevelUpgradeInfo.Take(level).Sum(row => row.GoldBonus));
}

/// <summary>The bonuses are in percent.</summary>
public sealed record AccountLevelUpgradeInfo(int ExperienceAmount, float DamageBonus, float GoldBonus);

/// <param name="Amount">Account experience per token spent on an upgrade.</param>
public sealed record ExperienceByRareType(RareType RareType, int Amount);

public static class AccountLevelExtensions
{
    /// <summary>Falls back to the first row if the rarity has none.</summary>
    public static ExperienceByRareType GetExperienceByRareType(
        this IReadOnlyList<ExperienceByRareType> rows, RareType rareType) =>
        rows.FirstOrDefault(row => row.RareType == rareType) ?? rows.First();
}

using Skirmish.Data.Users;

namespace Skirmish.Data.Settings;

public sealed record MetaConfig
{
    public string? CardUpgradePackId { get; init; }
    public bool HasHealth { get; init; }
    public UserUnit[] StartUnits { get; init; } = [];

    /// <summary>Units that random token rewards and new-unit offers skip until the player owns them.</summary>
    public string[] CantFindFirstTokens { get; init; } = [];
}

/*
 * Defines the item sources, whose numbers are sent with item events, and a lookup of their member
 * names.
 */
namespace Skirmish.Publisher.Analytics;

/// <summary>How an item was gained or lost.</summary>
public enum GameItemSourceType { Free = 1, Ads, SoftCurrency, HardCurrency, IAP, BattlePass }

public static class GameItemSourceTypeExtensions
{
    /// <summary>
    /// Numbering starts at 1, so an unset value of 0 has no name and throws.
    /// </summary>
    public static string GetName(this GameItemSourceType gameItemSourceType) =>
        Enum.GetName(gameItemSourceType) ?? throw new ArgumentOutOfRangeException(nameof(gameItemSourceType));
}

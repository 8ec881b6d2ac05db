namespace Skirmish.Publisher.Analytics;

/// How the player came by something, or parted with it.
public enum GameItemSourceType { Free = 1, Ads, SoftCurrency, HardCurrency, IAP, BattlePass }

public static class GameItemSourceTypeExtensions
{
    public static string GetName(this GameItemSourceType gameItemSourceType) =>
        Enum.GetName(gameItemSourceType) ?? throw new ArgumentOutOfRangeException(nameof(gameItemSourceType));
}

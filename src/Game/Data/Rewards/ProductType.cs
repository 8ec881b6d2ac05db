namespace Skirmish.Data.Rewards;

/// <summary>The kind of a reward or a game-currency price. Kinds are compared for equality, never combined.</summary>
[Flags]
public enum ProductType
{
    SoftCurrency = 0,
    HardCurrency = 1,
    Token = 2,
    Key = 4,
    NoAds = 8,
    AccountLevelExp = 16,
    Attempts = 32,
    Refresh = 64,
    QuestPoints = 128,
    ArenaCoins = 256,
    EventCoins = 512,
    Vip = 1024,
    SummonSpark = 2048,
    Summon = 4096,
}

namespace Skirmish.Ui.Screens;

/// <summary>The top panel's counters that accompany a screen.</summary>
[Flags]
public enum CounterType
{
    Soft = 2,
    Hard = 4,
    ArenaCoins = 8,
    EventCoins = 16,
    ScrapCurrency = 32,
    AccountLevelExp = 64,
    SummonSpark = 128,
}

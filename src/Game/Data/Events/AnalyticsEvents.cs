namespace Skirmish.Data.Events;

public sealed record ApplicationLoaded;

/// <summary>Published when a screen offers a rewarded ad.</summary>
public readonly record struct RewardedOffer(string Placement);

public sealed record EventsOfferList(IReadOnlyList<string> Offers);

public readonly record struct UnitRentedData(
    string Id, RareType RareType, int RarityStep, int LevelStep, bool IsBought, int OfferFrequency);

/// <summary>The member names are sent to analytics as written.</summary>
public enum DynamicComplexityChangedReason { win, lose, increase_power }

/// <summary>Published when the target combat power of the enemies changes.</summary>
public record struct DynamicComplexityChanged(
    int PreviousPlayerPower, bool IsIncrease, DynamicComplexityChangedReason Reason, int PreviousEnemyPower,
    int CurrentEnemyPower);

namespace Skirmish.Data.Events;

/// <summary>Published when a battle is won or lost.</summary>
public sealed record HideUiEventData;

public readonly record struct UiClearEvent;

/// <summary>Requests the game's own rating popup.</summary>
public sealed record ShowCustomRateUsData;

/// <summary>Published when the rating popup closes. <paramref name="Rate"/> is 0 if the player gave no rating.</summary>
public sealed record CustomRateUsShown(int Rate);

public sealed record ShopViewOpenedData(string ShopId);

public readonly record struct NoAdsBoughtData;

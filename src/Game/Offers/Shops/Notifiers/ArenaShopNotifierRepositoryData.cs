namespace Skirmish.Offers.Shops.Notifiers;

/// <summary>The saved reasons for one shop's notification dot.</summary>
public sealed class ArenaShopNotifierRepositoryData
{
    /// <summary>Some offer can be bought. Raised only once.</summary>
    public bool AnyOfferNotificationStatus { get; set; }

    /// <summary>A watched offer can be bought. Raised at most once in 24 hours.</summary>
    public bool ConcreteOfferNotificationStatus { get; set; }

    /// <summary>The shop has opened since the player last saw it.</summary>
    public bool ActivatedOfferNotificationStatus { get; set; }

    public bool IsAnyOfferNotificationWasTriggered { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public long ConcreteOfferLastTriggeredTimestamp { get; set; }
}

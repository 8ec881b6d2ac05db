using Skirmish.Data;
using Skirmish.Offers.Activities;

namespace Skirmish.Ui.Offers;

/// <summary>A screen's request to buy an offer.</summary>
/// <param name="IsForceOpen">True if the game opened the screen, false if the player did.</param>
public abstract record BaseBuyingOfferData(string Placement, bool IsForceOpen);

public sealed record BuyingOfferData(IOffer Offer, string Placement, bool IsForceOpen)
    : BaseBuyingOfferData(Placement, IsForceOpen);

public sealed record BuyingActivityOfferData(IOfferActivity Activity, string Placement, bool IsForceOpen)
    : BaseBuyingOfferData(Placement, IsForceOpen);

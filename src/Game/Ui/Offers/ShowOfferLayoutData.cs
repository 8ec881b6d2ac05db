using Skirmish.Data;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Ui.Offers;

/// <summary>Opens the popup of an offer that has no activity.</summary>
public sealed record ShowOfferLayoutData(IOffer Offer, string Placement, bool IsForceOpen);

/// <summary>Opens the popup of an activity.</summary>
public sealed record ShowActivityLayoutData(IActivity Activity, string Placement, bool IsForceOpen)
{
    public static ShowActivityLayoutData FromMainButton(IActivity activity) =>
        new(activity, Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER, IsForceOpen: false);
}

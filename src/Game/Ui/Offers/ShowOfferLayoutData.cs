using Skirmish.Data;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Ui.Offers;

/// <summary>Opens the popup of an offer that has no activity.</summary>
public sealed record ShowOfferLayoutData(IOffer Offer, string Placement, bool IsForceOpen);

/// <summary>Opens the popup of an activity.</summary>
public sealed record ShowActivityLayoutData(IActivity Activity, string Placement, bool IsForceOpen)
{
    public const string MainButtonPlacement = "main_button";

    public static ShowActivityLayoutData FromMainButton(IActivity activity) =>
        new(activity, MainButtonPlacement, IsForceOpen: false);
}

using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Activities;

/// <summary>An activity that carries one offer. The menu activates it when it is to be shown.</summary>
public sealed class OfferActivity : ViewActivity, IOfferActivity, IManualActivate
{
    public override string Key => "offer";

    [JsonProperty("offer")] public IOffer BaseOffer { get; init; } = null!;

    /// <summary>Not evaluated; see <see cref="IsRefreshableParameter"/>.</summary>
    [JsonProperty("canRefresh")] public bool CanRefresh { get; init; }

    public IOffer Offer => this.GetParameter<OfferParameter>()?.Value
        ?? throw new InvalidOperationException($"Offer activity {Id} has never been activated.");
}

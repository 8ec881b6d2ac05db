using Newtonsoft.Json;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Activities;

/// <summary>Base class of the activities that have a popup, a menu button and a shop card.</summary>
public abstract class ViewActivity : CommonActivity, IViewActivity
{
    [JsonProperty("layoutPath")] public string? LayoutPath { get; init; }
    [JsonProperty("mainButtonPath")] public string? MainButtonPath { get; init; }
    [JsonProperty("shopViewName")] public string? ShopViewName { get; init; }
}

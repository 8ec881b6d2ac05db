/*
 * Tracks which shops exist and which are open. Common shops open in Initialize, while activity
 * shops follow the events of the activities service. When an activity ends, its shop is reset and
 * closed, and the activity is started again if its conditions allow.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Framework;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Shops;

public sealed class ShopsService(IShopsAnalytics analytics) : IShopsService
{
    private readonly OrderedDictionary<string, IShop> shopsById = [], activeShopsById = [];
    private IActivitiesService activitiesService = null!;

    public event Action<IShop>? ShopActivated, ShopDeactivated;
    public IReadOnlyDictionary<string, IShop> Shops => shopsById;
    public IReadOnlyDictionary<string, IShop> ActiveShops => activeShopsById;

    /// <summary>Call before the activities are initialized. Of several shops with one id, the first is kept.</summary>
    public void Initialize(IEnumerable<IShop> shops, IActivitiesService activitiesService)
    {
        this.activitiesService = activitiesService;
        activitiesService.ActivityActivated += OnActivityActivated;
        activitiesService.ActivityDeactivated += OnActivityDeactivated;
        foreach (var shop in shops)
            if (shopsById.TryAdd(shop.Id, shop) && shop is CommonShop) activeShopsById.Add(shop.Id, shop);
    }

    /// <summary>
    /// Compares ids and not objects. If several shops name one activity, only the first follows it.
    /// </summary>
    private ActivityShop? TryGetActivityShop(IActivity activity) =>
        shopsById.Values.OfType<ActivityShop>().FirstOrDefault(shop => shop.Activity.Id == activity.Id);

    private void OnActivityActivated(IActivity activity)
    {
        // TryAdd keeps a repeated activation from raising the event twice.
        if (TryGetActivityShop(activity) is { } shop && activeShopsById.TryAdd(shop.Id, shop)) ShopActivated.InvokeIsolated(shop);
    }

    private void OnActivityDeactivated(IActivity activity)
    {
        if (TryGetActivityShop(activity) is not { } shop) return;
        analytics.TrackResetStatistics(shop.Id);
        shop.Reset();
        // Removed before the event, so handlers no longer find the shop among the active ones.
        activeShopsById.Remove(shop.Id);
        ShopDeactivated.InvokeIsolated(shop);
        // Comes last, because a shop still listed as active would fail the TryAdd on reactivation
        // and ShopActivated would not be raised.
        if (activitiesService.CanActivate(activity)) activitiesService.Activate(activity);
    }
}

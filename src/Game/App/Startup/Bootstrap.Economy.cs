namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private const int StoreWaitMilliseconds = 5000, StoreRetryMilliseconds = 2000;

    /// <summary>A broken "store" section is logged; the shop then lacks its products.</summary>
    private async Task InitPurchasingFactory()
    {
        try { await purchasingFactory.Initialize(); }
        catch (Exception error) { Host.Current.Log.Exception(error, "The shop of \"config/store.json\" is incomplete"); }
    }
}

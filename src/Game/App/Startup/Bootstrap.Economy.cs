namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>A broken "store" section is logged; the shop then lacks its products.</summary>
    private async Task InitPurchasingFactory()
    {
        try { await purchasingFactory.Initialize(); }
        catch (Exception error) { Host.Current.Log.Exception(error, "The shop of \"config/store.json\" is incomplete"); }
    }
}

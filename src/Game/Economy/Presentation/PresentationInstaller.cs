/*
 * Registers the profit calculation and the price texts in the container. Install itself reads no
 * configuration: the factories do so when they run, and both take the purchase catalogue from it.
 * A conversion table that cannot be used is logged and replaced by default settings, so the profit
 * service still resolves.
 */
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Container;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Configs;

namespace Skirmish.Economy.Presentation;

/// <summary>Both services read the configuration when they are first resolved, which must be after it has loaded.</summary>
public static class PresentationInstaller
{
    private const string ProfitSection = Constants.ConfigConstants.PROFIT_CONFIG;

    public static void Install(IAppContainer container)
    {
        container.Register(resolver => CreateProfitUtil(resolver.Resolve<IConfigDataService>())).As<IProfitUtil>();
        container.Register(resolver => new PurchaseMetadataProvider(
                Constants.Localization.BUTTON_SALE, resolver.Resolve<IInAppService>(), resolver.Resolve<ILocalizationManager>(),
                InAppConfig.ReadCatalogue(resolver.Resolve<IConfigDataService>())))
            .As<IPurchaseMetadataProvider>();
    }

    private static ProfitUtil CreateProfitUtil(IConfigDataService configs)
    {
        // Read outside the try block, so an error in the catalogue is not reported as one in the
        // conversion table.
        var catalogue = InAppConfig.ReadCatalogue(configs);
        // A missing section gives default settings. The constructor turns the table into a
        // dictionary, which throws ArgumentException if two rows have the same product id.
        try { return new ProfitUtil(configs.GetOrDefault<ProfitSettings>(ProfitSection) ?? new(), catalogue); }
        catch (ArgumentException error)
        {
            Host.Current.Log.Exception(error, $"\"config/{ProfitSection}.json\" has an invalid \"convertTable\"");
            return new ProfitUtil(new ProfitSettings(), catalogue);
        }
    }
}

using Skirmish.Data.Purchase;
using Skirmish.Storage.Configs;

namespace Skirmish.Economy.InApp;

public interface IInAppConfig
{
    IEnumerable<ProductConfig> Products { get; }
}

/// <summary>The store catalogue. The section is read again on every access.</summary>
public sealed class InAppConfig(IConfigDataService configDataService) : IInAppConfig
{
    public const string IN_APP = "in_apps";

    public IEnumerable<ProductConfig> Products =>
        Read(configDataService).Select(product => new ProductConfig(product.PurchaseId, product.Type, "buy", []));

    /// <summary>Returns the catalogue by the game's product id.</summary>
    public static IReadOnlyDictionary<string, InAppData> ReadCatalogue(IConfigDataService configDataService) =>
        Read(configDataService).DistinctBy(product => product.Id).ToDictionary(product => product.Id);

    private static IEnumerable<InAppData> Read(IConfigDataService configDataService) =>
        configDataService.GetOrDefault<InAppData[]>(IN_APP)?.OfType<InAppData>() ?? [];
}

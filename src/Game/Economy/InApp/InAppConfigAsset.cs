namespace Skirmish.Economy.InApp;

/// <summary>A store catalogue in an asset, instead of the configuration.</summary>
public sealed record InAppConfigAsset(IEnumerable<ProductConfig> Products) : IInAppConfig;

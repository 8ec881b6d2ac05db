/*
 * Hands out the advertising id by asking its one provider again on every call, without caching.
 */
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher;

/// <summary>Provides the device's advertising id.</summary>
public sealed class IdfaDataProvider
{
    private readonly IPlatformIdfaProvider platformIdfaProvider = new IdfaProviderHalvor();

    public string GetIdfa() => platformIdfaProvider.GetIdfa();
}

/*
 * Reads the advertising id from Halvor's runtime info on each call.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Providers;

public sealed class IdfaProviderHalvor : IPlatformIdfaProvider
{
    public string GetIdfa() => Halvor.runtimeInfo.idfa;
}

using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// The number by which advertisers know the device.
public sealed class IdfaDataProvider
{
    public string GetIdfa() => Halvor.runtimeInfo.idfa;
}

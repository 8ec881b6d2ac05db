using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// <summary>Provides the device's advertising id.</summary>
public sealed class IdfaDataProvider
{
    public string GetIdfa() => Halvor.runtimeInfo.idfa;
}

namespace Skirmish.Publisher.Providers;

public interface IPlatformIdfaProvider
{
    /// <summary>The device's advertising id. All zeros means unavailable.</summary>
    string GetIdfa();
}

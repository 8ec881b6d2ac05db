/*
 * Reports the all-zero advertising id, the same value that RuntimeInfo gives for an unavailable
 * one.
 */
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher.Mocks;

public sealed class IdfaProviderMock : IPlatformIdfaProvider
{
    public string GetIdfa() => Guid.Empty.ToString();
}

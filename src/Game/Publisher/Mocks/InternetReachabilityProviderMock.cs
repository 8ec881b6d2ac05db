using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher.Mocks;

/// <summary>Checks the real connection, because that needs no SDK.</summary>
public sealed class InternetReachabilityProviderMock : InternetReachabilityHalvor;

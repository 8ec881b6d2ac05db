using System.Reflection;
using Skirmish.Publisher.Analytics;

namespace Skirmish.Publisher.Mocks;

/// <summary>Ignores all events.</summary>
public class AnalyticsProviderMock : DispatchProxy
{
    public static IAnalyticsProvider Create() => Create<IAnalyticsProvider, AnalyticsProviderMock>();

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => null;
}

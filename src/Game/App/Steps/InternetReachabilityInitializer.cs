using Skirmish.Backend.Services;
using Skirmish.Framework.Startup;

namespace Skirmish.App.Steps;

public sealed class InternetReachabilityInitializer(IInternetReachabilityService service) : IBeforeInitializableAsync
{
    public Task Initialize() => service.Initialize();
}

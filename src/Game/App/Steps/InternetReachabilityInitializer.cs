/*
 * Starts the reachability check and holds the start until it ends or MaxStartDelay has passed,
 * whichever comes first.
 */
using Skirmish.Backend.Services;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;

namespace Skirmish.App.Steps;

public sealed class InternetReachabilityInitializer(IInternetReachabilityService service) : IBeforeInitializableAsync
{
    public async Task Initialize()
    {
        var check = service.Initialize();
        // Without a server there is no deadline.
        var due = RealTime.Now + (GameSettings.Current.Server?.MaxStartDelay ?? double.PositiveInfinity);
        if (!check.IsCompleted) await Frames.Until(() => check.IsCompleted || RealTime.Now >= due);
        // A late check goes on in the background.
        check.Forget();
    }
}

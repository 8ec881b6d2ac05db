/*
 * Initializes the steady clock first, then the date synchronization, whose task the step awaits.
 */
using Skirmish.Framework.Datetime;

namespace Skirmish.App.Steps;

public sealed class DateTimeInitializer(SteadyClock clock, IDatetimeSyncService datetimeService) : StartupStep
{
    protected override Task Run()
    {
        clock.Initialize();
        return datetimeService.Initialize();
    }
}

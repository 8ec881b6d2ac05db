using Skirmish.Framework.Datetime;

namespace Skirmish.App.Steps;

public sealed class DateTimeInitializer(IDatetimeSyncService datetimeService) : StartupStep
{
    protected override Task Run() => datetimeService.Initialize();
}

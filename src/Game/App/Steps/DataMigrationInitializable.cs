using Skirmish.Data.Migration;
using Skirmish.Publisher.Analytics;

namespace Skirmish.App.Steps;

/// <summary>Upgrades an old save. Runs before the storage loads, because it rewrites the stored chunks.</summary>
public sealed class DataMigrationInitializable(IAnalyticsManager analyticsManager) : StartupStep
{
    protected override Task Run()
    {
        new DataMigration(analyticsManager).Migrate();
        return Task.CompletedTask;
    }
}

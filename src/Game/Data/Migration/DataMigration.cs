using Skirmish.Engine.Device;
using Skirmish.Publisher.Analytics;

namespace Skirmish.Data.Migration;

/// <summary>
/// Upgrades saves of older layouts in the raw preferences, before the storage loads them. "data_version" holds the last finished
/// step, so a step that fails runs again at the next start.
/// </summary>
public sealed class DataMigration(IAnalyticsManager analyticsManager)
{
    public const int CURRENT_VERSION = 7;

    /// <summary>The preference with the last finished step.</summary>
    public const string VersionKey = "data_version";

    private static readonly Action<MigrationContext>[] steps =
    [
        ActivitiesMigration.ExtractActivities,
        context => MigrationContext.Isolate("user", () => UserMigration.ExtractProfile(context)),
        context => MigrationContext.Isolate("user", () => UserMigration.ExtractPurchases(context)),
        EventsMigration.ConvertTimesAndRewards,
        ChunksMigration.MergePreferences,
        EventsMigration.RebuildLeaderboard,
        EventsMigration.MoveClaimedIndexes,
    ];

    private static Preferences Preferences => Host.Current.Preferences;

    /// <summary>
    /// Throws if the save has a newer layout, because saving it here would drop the data that this version cannot read.
    /// </summary>
    public void Migrate()
    {
        var version = Math.Max(Preferences.GetInteger(VersionKey), 0);
        if (version > CURRENT_VERSION)
            throw new InvalidDataException("Your progress was saved by a newer version of the game. Update the game to continue.");
        if (version == CURRENT_VERSION) return;
        try
        {
            while (version < CURRENT_VERSION) analyticsManager.TrackMigrationToLocalStorageStarted(RunStep(++version));
            analyticsManager.TrackMigrationToLocalStorageCompleted();
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"Migration to version {version} failed");
            analyticsManager.TrackMigrationToLocalStorageFailed(error.Message);
        }
    }

    // The preferences write all changes of a frame atomically, so a step's data and its version reach the disk together.
    private static Dictionary<string, object?> RunStep(long version)
    {
        Host.Current.Log.Info($"Migrate to version: {version}");
        var context = new MigrationContext(Preferences);
        steps[version - 1](context);
        Preferences.SetInteger(VersionKey, version);
        context.Payload[VersionKey] = (int)version;
        return context.Payload;
    }
}

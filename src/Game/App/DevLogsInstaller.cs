/*
 * Writes the initial state of the log tags straight into the static DevLog.Tags, so it takes
 * effect during installation, before the container is built. The container then receives a list of
 * the same tags, which carries their names but not whether they are enabled.
 */
using Skirmish.App.Steps;
using Skirmish.Debug.Pages;
using Skirmish.Framework.Container;
using Skirmish.Framework.Logging;

namespace Skirmish.App;

/// <summary>Sets which log tags are enabled at startup, and lists them for the developers' tools.</summary>
public static class DevLogsInstaller
{
    /// <summary>
    /// Each tag is set by its exact name, which is why "RemoteServices" and "RemoteServices.Http"
    /// both appear.
    /// </summary>
    private static readonly string[] disabledTags =
    [
        "Progress.EnterGame", "Progress.Currency", "Progress.KillEnemy", "Progress.ArenaPoints", "Progress.CaptureBuilding",
        "Progress.Purchase", "Progress.Level", "Progress.OpenChest", "Progress.AccountLevel", "Progress.WinArena",
        "Progress.QuestsClaimed", "Progress.RewardedVideo", "Analytics", "Ads", "InternetReachability", "InApp", "Navigation",
        "Offers", "Storage.Sync", "Storage.Local", "Storage.Cloud", "RemoteServices.Crv", "CloudSave", "RemoteServices",
        "RemoteServices.Http", "RemoteServices.Socket", "RemoteServices.Custom", "RemoteServices.GpgLogger",
    ];

    public static void Install(IAppContainer container)
    {
        foreach (var tag in disabledTags) DevLog.Tags[tag] = false;
        // Comes after the loop, so the startup tag ends up enabled even if it is also in the list
        // above.
        DevLog.Tags[StartupStep.Tag] = true;
        // The 28 disabled tags and the startup tag give 29 entries.
        DeveloperLogTagData[] tags = [.. disabledTags.Append(StartupStep.Tag).Select(tag => new DeveloperLogTagData(tag))];
        container.RegisterInstance(tags).As<IReadOnlyList<DeveloperLogTagData>>();
    }
}

using Skirmish.App.Steps;
using Skirmish.Framework.Logging;

namespace Skirmish.App;

/// Which areas of the game write into the log from the start.
public static class DevLogsInstaller
{
    private static readonly string[] off =
    [
        "Progress.EnterGame", "Progress.Currency", "Progress.KillEnemy", "Progress.ArenaPoints", "Progress.CaptureBuilding",
        "Progress.Purchase", "Progress.Level", "Progress.OpenChest", "Progress.AccountLevel", "Progress.WinArena",
        "Progress.QuestsClaimed", "Progress.RewardedVideo", "Analytics", "Ads", "InternetReachability", "InApp", "Navigation",
        "Offers", "Storage.Sync", "Storage.Local", "Storage.Cloud", "RemoteServices.Crv", "CloudSave", "RemoteServices",
        "RemoteServices.Http", "RemoteServices.Socket", "RemoteServices.Custom", "RemoteServices.GpgLogger",
    ];

    public static void Install()
    {
        foreach (var tag in off) DevLog.Tags[tag] = false;
        DevLog.Tags[StartStep.Tag] = true;
        // Trouble with the progress must never go unseen.
        DevLog.Tags["Storage"] = true;
    }
}

using Skirmish.App.Steps;
using Skirmish.Framework.Logging;

namespace Skirmish.App;

/// <summary>Sets which log tags are enabled at startup.</summary>
public static class DevLogsInstaller
{
    private static readonly string[] disabledTags =
    [
        "Progress.EnterGame", "Progress.Currency", "Progress.KillEnemy", "Progress.ArenaPoints", "Progress.CaptureBuilding",
        "Progress.Purchase", "Progress.Level", "Progress.OpenChest", "Progress.AccountLevel", "Progress.WinArena",
        "Progress.QuestsClaimed", "Progress.RewardedVideo", "Analytics", "Ads", "InternetReachability", "InApp", "Navigation",
        "Offers", "Storage.Sync", "Storage.Local", "Storage.Cloud", "RemoteServices.Crv", "CloudSave", "RemoteServices",
        "RemoteServices.Http", "RemoteServices.Socket", "RemoteServices.Custom", "RemoteServices.GpgLogger",
    ];

    public static void Install()
    {
        foreach (var tag in disabledTags) DevLog.Tags[tag] = false;
        DevLog.Tags[StartupStep.Tag] = true;
    }
}

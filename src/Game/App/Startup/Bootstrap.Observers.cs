/*
 * Creates the observers that run beside the game for audio, click sounds, haptics and upgrade
 * packs, and hands them to gameDisposables, which keeps them until it is disposed.
 */
using Skirmish.App.Observers;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Framework.Haptics;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Offers;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void CreateObservers()
    {
        gameDisposables.Add(new FixAudioObserver(TarnWrapper.AdsManager));
        gameDisposables.Add(new ClickSoundObserver());
        gameDisposables.Add(new HapticsObserver(Db.Instance.HasHaptic));
    }

    private void CreateUpgradePackObserver()
    {
        // Null when the config section is missing; the observer is created all the same.
        var upgradePackId = configDataService.GetOrDefault<MetaConfig>(META_CONFIG)?.CardUpgradePackId;
        gameDisposables.Add(new CustomUpgradePackObserver(uiController, offersService, upgradePackId, impossibleUpgrades));
    }
}

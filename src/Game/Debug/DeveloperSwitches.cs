using Skirmish.AdsAnalytics.Ads;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.Meta;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Configs;

namespace Skirmish.Debug;

/// <summary>
/// The console's switches that change how the game plays. Most are saved with the progress, so they would stay on for a player
/// without developer mode, and on other computers.
/// </summary>
public sealed class DeveloperSwitches(
    IDebugRepository debugRepository, IMetaRepositoryService metaRepository, IAdsManager ads, IConfigManager configManager,
    IRemoteServicesCheats cheats)
{
    public void SwitchOff()
    {
        // An unchanged save is not uploaded, so only what is on is written.
        if (debugRepository.IsSkipRewardedAds) debugRepository.IsSkipRewardedAds = false;
        if (debugRepository.IsDebugAutoBattler) debugRepository.IsDebugAutoBattler = false;
        if (debugRepository.IsAiHandlerDebugEnabled) debugRepository.IsAiHandlerDebugEnabled = false;
        if (metaRepository.Load<bool>(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL))
            metaRepository.Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, false);
        EnemiesStatsDrawer.IsEnabled = false;
        ads.IsRewardedEnable = true;
        ads.IsInterstitialEnable = InterstitialObserver.IsEnabledBy(configManager.GetConfig());
        ResetSpeed().Forget();
        if (!cheats.RefreshSessionThrow401 && !cheats.SessionAlwaysInvalid) return;
        cheats.RefreshSessionThrow401 = cheats.SessionAlwaysInvalid = false;
        cheats.Save();
    }

    // Developer mode ends in the settings, which pause the game and restore its speed when they close.
    private static async Task ResetSpeed()
    {
        await Frames.Until(() => GameTime.Scale > 0);
        GameTime.Scale = 1;
    }
}

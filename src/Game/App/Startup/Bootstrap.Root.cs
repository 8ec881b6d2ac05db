/*
 * Holds early phases of the start: the outline switch, the asset preload, the root scene's set-up
 * and the banner's first state. StartGame calls them in that order. It does not wait for the
 * preload, but it awaits LoadRoot, whose level info later phases read.
 */
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Levels;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private RootBehaviour rootBehaviour = null!;

    private static void SetupGame() => EnableOrDisableOutline(isEnable: !OperatingSystem.IsAndroid());

    private static void EnableOrDisableOutline(bool isEnable) => OutlineController.IsEnabled = isEnable;

    /// <summary>Loads the assets with the label "preload" before the first screen needs them.</summary>
    private static async Task StartInitAssets()
    {
        await Host.Current.Assets.LoadAll<SceneObject>("preload");
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Asset preload completed");
    }

    private async Task<ILevelInfo> LoadRoot()
    {
        rootBehaviour = Host.Current.Scenes.Find<RootBehaviour>()!;
        await rootBehaviour.Initialize();
        QualityHandler.Handle();
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Root level async loaded");
        // Resolved only after the root behaviour has initialized.
        return Get<ILevelInfo>();
    }

    private static Task InitServicesAsync()
    {
        var ads = TarnWrapper.AdsManager;
        ads.IsBannerEnable = TarnWrapper.ConfigManager.GetConfig().ad_banner_enable;
        // The banner starts hidden even where the configuration enables it.
        ads.HideBanner();
        return Task.CompletedTask;
    }
}

/*
 * Adds the switches for config version, language, tutorials, ads and overlays, and the button that
 * erases all progress. The toggles read and write the service or repository that owns the value,
 * so nothing is cached here. Tutorials can be skipped in two ways: the soft skip marks each listed
 * tutorial as done, while the hard skip stores a single flag.
 */
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    /// <summary>Storage keys of the auto-battle's completed tutorials.</summary>
    private static readonly string[] autoBattleTutorials =
    [
        IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY,
        IS_AUTO_BATTLER_REMOVE_UNIT_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_CHANGE_ABILITY_UNIT_TUTORIAL_COMPLETED_KEY,
        IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY, IS_AUTO_BATTLER_INCOME_TUTORIAL_COMPLETED_KEY,
    ];

    /// <summary>
    /// Takes in the auto-battle keys, so a key added to that list is covered by the soft skip too.
    /// Static fields are initialised in the order of the text, so autoBattleTutorials must stay
    /// above this one, or the spread would meet null and throw.
    /// </summary>
    private static readonly string[] menuTutorials =
    [
        IS_SHOP_TUTORIAL_SHOWED_KEY, IS_QUESTS_TUTORIAL_SHOWED_KEY, IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY,
        IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY, IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY,
        .. autoBattleTutorials,
    ];

    private static string Clipboard
    {
        set => Host.Current.Display.Clipboard = value;
    }

    private void BuildSwitches()
    {
        var config = new ConsoleGroup("Configs");
        config.Dropdown("Select Version", configManager.GetConfigVersions(), Halvor.SelectedConfigVersion(),
            configManager.SetConfigVersion);
        // The options are the enum's own names, so Enum.Parse can turn the chosen one back without
        // a check.
        config.Dropdown("Select Language", Enum.GetNames<SystemLanguage>(), $"{localizationManager.GetCurrentLanguage()}",
            name => localizationManager.OverrideSystemLanguage(Enum.Parse<SystemLanguage>(name)));
        config.Button("Copy IDFA", () => Clipboard = new IdfaDataProvider().GetIdfa());
        config.Button("Copy IDFV", () => Clipboard = Host.Current.DeviceInfo.Id);

        var additional = new ConsoleGroup("Additional");
        additional.Toggle("Debug Ai Handler", () => debugRepository.IsAiHandlerDebugEnabled,
            isOn => debugRepository.IsAiHandlerDebugEnabled = isOn);
        additional.Toggle("Has Interstitials", () => adsManager.IsInterstitialEnable,
            isOn => adsManager.IsInterstitialEnable = isOn);
        additional.Button("Soft Skip Tutorials", SoftSkipTutorials);
        additional.Toggle("Is Tutorials Hard Skipped", () => metaRepoService.Load<bool>(DEBUG_SKIP_ALL_TUTORIAL),
            SetDebugSkipTutorial);

        var other = new ConsoleGroup("Other");
        // Applies the stored setting at once, because the ads manager has its own flag that must
        // match before the toggle is used.
        ChangeSkipRewardedAds(debugRepository.IsSkipRewardedAds);
        other.Toggle("Skip Rewarded Ads", () => debugRepository.IsSkipRewardedAds, ChangeSkipRewardedAds);
        other.Button("Reset All Progress", progressEraser.EraseAndQuit);

        var overlay = new ConsoleGroup("Debug Overlay");
        overlay.Toggle("Info Overlay", () => debugService.IsOverlayEnabled, isOn => debugService.IsOverlayEnabled = isOn);
        foreach (var id in debugService.OverlayIds)
            overlay.Toggle(id, () => debugService.IsConcreteOverlayEnabled(id),
                isOn => debugService.ChangeOverlayState(id, isOn));
    }

    /// <summary>
    /// The two flags are opposites: skipping on means rewarded ads off. Change them together here
    /// so that they stay in step.
    /// </summary>
    private void ChangeSkipRewardedAds(bool isSkip)
    {
        debugRepository.IsSkipRewardedAds = isSkip;
        adsManager.IsRewardedEnable = !isSkip;
    }

    private void SetDebugSkipTutorial(bool isSkip) => metaRepoService.Save(DEBUG_SKIP_ALL_TUTORIAL, isSkip);

    private void SoftSkipTutorials()
    {
        // ResetAutoBattler saves false under the auto-battle keys, so it undoes this skip for that
        // mode.
        foreach (var tutorial in menuTutorials) metaRepoService.Save(tutorial, true);
        // These tutorials are properties of the common repository and have no key in the list, so
        // the loop does not cover them.
        commonRepository.IsUpgradeCardTutorialComplete = commonRepository.IsLevelUpTutorialComplete = true;
        commonRepository.IsUseCardTutorialComplete = commonRepository.IsArenaTutorialComplete = true;
    }
}

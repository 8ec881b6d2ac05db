/*
 * Builds the menu tutorials with one factory and gives the tutorial controller two sets, the
 * regular and the manual ones. It needs `arenaManager` and `analytics`, which earlier phases set.
 * Both subscriptions go into `gameDisposables`, so they end with the game.
 */
using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Events.Passes;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Scripts;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitMenuTutorials()
    {
        var controller = Get<MetaTutorialController>();
        // Without a configuration entry, the tutorials run on the defaults of TutorialSettings.
        var settings = configDataService.GetOrDefault<TutorialSettings>(Constants.ConfigConstants.TUTORIAL_SETTINGS) ?? new();
        var factory = new MetaTutorialFactory(
            uiController, arenaManager, settings, Get<IMetaRepositoryService>(), servicesContainer,
            Get<LastChanceBattlePassContainer>(), analytics.TutorialStepsAnalytics, layoutRestrictionsManager, commonRepository,
            Get<InterruptionLimit>());
        controller.SetMetaTutorial(factory.CreateTutorials());
        controller.SetManualMetaTutorial(factory.CreateManualTutorials());
        gameDisposables.Add(Host.Current.Broker.Receive<TutorialInterruption>().Subscribe(controller.Interrupt));
        // The lambda keeps the factory alive after this method returns.
        gameDisposables.Add(arenaManager.Subscribe((StartArenaFightEvent _) => factory.CompleteArenaTutorial()));
    }
}

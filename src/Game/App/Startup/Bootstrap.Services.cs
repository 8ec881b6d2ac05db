/*
 * Connects the injected services with those that the start creates. StartGame logs the injected
 * objects first, then creates the analytics and registers the common conditions, and fills the
 * services container only after the shops and the arena exist.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Logging;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Publisher;
using Skirmish.Ui.Tutorials;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// Null until CreateAnalytics runs; the UI data, the race event and the menu tutorials read it
    /// later.
    /// </summary>
    private AnalyticFacade analytics = null!;

    private void LogInjectedObjects() => DevLog.Log(BOOTSTRAP_TAG_NAME, "Injected objects: " + string.Join('\n',
        configDataService, uiController, conditionsService, lowLevelRepositoryService, profileIconsStorage, profileManager));

    private void CreateAnalytics() => analytics =
        new AnalyticFacade(TarnWrapper.AnalyticsManager, lowLevelRepositoryService.Analytics()) { Offers = offersAnalytics };

    private void RegisterConditions() => new CommonConditionsFactory(
        userService, inAppStorage, datetimeService, rewardRepositoriesService, pricesService)
        .RegisterCommonConditions(conditionsService);

    /// <summary>Makes the services available to the screens.</summary>
    private void RegisterServices()
    {
        // The array takes the current values of the fields, so `shopsService` and `arenaManager`
        // must be set by now: a field filled later would leave a null here.
        object[] services =
        [
            purchasingFactory, progressiveOffersService, Get<IGrowthFundsService>(), Get<IProfitUtil>(), offersServiceAdapter,
            activitiesServiceExtended, shopsService, rewardRepositoriesService, configDataService, conditionsService,
            pricesService, rewardsService, battlePassService, questsService, datetimeService, userService, offersService,
            presentersService, autoBattlerService, Get<IGrowthFundRepository>(), subscriptionService, notificationsService,
            periodicRewardService, Get<MetaTutorialController>(), vipRepository, combatPowerCalculator, debugService,
            relicSummonProgressService, Get<ITransferableDataContainer>(), unitUpgradeService, inAppService, arenaManager,
            layoutRestrictionsManager, qualitySettingsService,
        ];
        // The variable's static type is `object`, so the interface that a field or a Get call
        // names does not reach Register.
        foreach (var service in services) servicesContainer.Register(service);
    }
}

/*
 * Fills an IConditionsService with processors that are constructed by hand instead of by the
 * container. RegisterCommonConditions needs an instance, because it hands the constructor's
 * services to its processors, and it finishes by adding the device group. The other two methods
 * are static, so a caller without those services can still use them. RegisterCoreConditions is not
 * part of the common path and has to be called separately, once an ICoreState exists.
 */
using Skirmish.Data.Levels;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps.Conditions;
using Skirmish.LiveOps.Prices;

namespace Skirmish.App;

/// <summary>Registers the condition processors that the whole game uses.</summary>
public sealed class CommonConditionsFactory(
    IUserService userService, IInAppStorage inAppStorage, IDatetimeService datetimeService,
    IRewardRepositoriesService rewardRepositoriesService, IPricesService pricesService)
{
    /// <summary>
    /// Adds to the service it is given and keeps no reference to it. The device processors are
    /// included through the last call, so a caller of this method does not have to add them itself.
    /// </summary>
    public void RegisterCommonConditions(IConditionsService conditionsService)
    {
        conditionsService.Register(new RuntimeDelayConditionProcessor(datetimeService));
        conditionsService.Register(new HasInappConditionProcessor(inAppStorage));
        conditionsService.Register(new IsProfileIconPurchasedConditionProcessor(rewardRepositoriesService));
        conditionsService.Register(new AfterUserProfileLevelConditionProcessor(userService));
        conditionsService.Register(new LevelEqualsConditionProcessor(userService));
        conditionsService.Register(new CanPurchaseConditionProcessor(pricesService));
        RegisterDeviceConditions(conditionsService);
    }

    /// <summary>
    /// These processors take no arguments, which lets the method be static and run before the
    /// player's services are available.
    /// </summary>
    public static void RegisterDeviceConditions(IConditionsService conditionsService)
    {
        conditionsService.Register(new IsGPUPatternConditionProcessor());
        conditionsService.Register(new IsCPUPatternConditionProcessor());
        conditionsService.Register(new IsAndroidVersionConditionProcessor());
        conditionsService.Register(new IsIOSVersionConditionProcessor());
    }

    /// <summary>
    /// The five processors share the one ICoreState passed in, so their answers refer to that
    /// object. RegisterCommonConditions does not add them.
    /// </summary>
    public static void RegisterCoreConditions(IConditionsService conditionsService, ICoreState coreState)
    {
        conditionsService.Register(new IsLevelCompleteConditionProcessor(coreState));
        conditionsService.Register(new IsWinConditionProcessor(coreState));
        conditionsService.Register(new IsLoseConditionProcessor(coreState));
        conditionsService.Register(new IsLoseRestartLevelConditionProcessor(coreState));
        conditionsService.Register(new IsStartGameConditionProcessor(coreState));
    }
}

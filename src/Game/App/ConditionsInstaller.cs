/*
 * Puts the conditions service, its context and a set of condition processors into the container.
 * Each processor goes in under the shared IConditionProcessor interface through the local Add
 * function, so a consumer can ask for the whole set without knowing the classes. The container
 * constructs these processors, whereas CommonConditionsFactory creates its own and hands them
 * directly to an IConditionsService.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Conditions;
using Skirmish.Offers.Conditions;

namespace Skirmish.App;

public static class ConditionsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ConditionsService>().As<IConditionsService>();
        Add<AndConditionProcessor>();
        Add<OrConditionProcessor>();
        Add<NotConditionProcessor>();
        Add<DebugActiveConditionProcessor>();
        Add<EachLevelConditionProcessor>();
        Add<CanTriggerOnceConditionProcessor>();
        Add<CanReceiveDynamicOfferConditionProcessor>();
        Add<IsInappBoughtConditionProcessor>();
        Add<IsCurrentLayoutConditionProcessor>();
        Add<IsUnitMaxLevelActivityConditionProcessor>();
        Add<HasUnitConditionProcessor>();
        Add<HasUnitRewardConditionProcessor>();
        Add<HasNoAdsRewardConditionProcessor>();
        Add<HasInternetConnectionConditionProcessor>();
        Add<UpToLevelConditionProcessor>();
        Add<IsRewardedWatchedConditionProcessor>();
        Add<AfterLevelConditionProcessor>();
        Add<OrActivityConditionProcessor>();
        // This and the next line name two different classes in spite of the similar names, so
        // neither replaces the other.
        Add<IsActiveActivityConditionProcessor>();
        Add<IsActivityActiveConditionProcessor>();
        Add<ActivityIsEndedConditionProcessor>();
        Add<ActivityIsEnabledConditionProcessor>();
        Add<ActivityOnCooldownConditionProcessor>();
        Add<ActivityDebugDisableConditionProcessor>();
        Add<IsBossLevelConditionProcessor>();
        // NonLazy has the context created even if nothing asks for it.
        container.Register<ConditionsContext>().As<IConditionsContext>().NonLazy<IConditionsContext>();

        // The constraint makes the compiler reject a class that is not a condition processor.
        void Add<T>() where T : class, IConditionProcessor => container.Register<T>().As<IConditionProcessor>();
    }
}

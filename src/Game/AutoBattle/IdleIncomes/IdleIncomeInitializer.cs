using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>Creates the incomes of the section "idle_incomes" and their marker. A wrong income is logged and left out.</summary>
public sealed class IdleIncomeInitializer(
    IConfigDataService configService, IDatetimeService datetimeService, IIdleIncomeService incomes, IRepositoryService root,
    IConditionsService conditionsService, IPricesService pricesService, IRewardsService rewardsService,
    INotificationsService notificationsService, IIdleIncomeAnalytics analytics, IOffersService offersService,
    ICollection<IDisposable> disposables) : IInitializable
{
    private const string SECTION = "idle_incomes";

    public void Initialize()
    {
        RegisterNotification(() => false); // The menu needs it also without an income.
        if (configService.GetOrDefault<IdleIncomes>(SECTION) is not { } section) return;
        foreach (var config in section.Values)
        {
            if (config.FindError() is { } error) Host.Current.Log.Error($"\"config/{SECTION}.json\": {error}.");
            else Add(config);
        }
    }

    private void Add(IdleIncomeConfig config)
    {
        var scope = (IClearableRepositoryService)root.Inner("idle_incomes_data").Inner("idle_incomes")
            .Inner(config.Id, new SavedCountConverter()).Build();
        var repository = new IdleIncomeRepository(scope);
        // Loaded before the next write replaces the backup file, from which a damaged level is restored.
        repository.GetLevel();
        // A damaged time. The income would accrue nothing until then.
        if (repository.GetLastClaimTime().ToTimestamp().IsFarAhead(datetimeService.Now.ToTimestamp()))
            repository.SetLastClaimTime(datetimeService.Now);
        var income = new IdleIncomeProcessor(config, datetimeService, repository, repository, conditionsService,
            pricesService, rewardsService, offersService);
        RegisterNotification(() => income.ElapsedTime >= income.Duration || income.CountPaidIncome > 0);
        incomes.Register(income);
        disposables.Add(new IdleIncomeClaimObserver(config.Id, incomes)
            .Subscribe(claim => analytics.Claim(claim.Id, claim.IsAds, claim.Rewards)));
    }

    private void RegisterNotification(Func<bool> isActive) => notificationsService.Register(new UniversalNotification(
        Constants.Notifications.AUTO_BATTLER_IDLE_INCOME, RealTime.Every(1).Select(_ => isActive()), isActive));
}

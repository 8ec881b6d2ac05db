using Skirmish.AdsAnalytics.Ads;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Progress;

/// <summary>Holds the game-wide event streams and builds the progress stream for a config.</summary>
public sealed class ProgressFactory(
    IDatetimeService datetimeService,
    IInAppStorage inAppStorage,
    IInAppStorageObservable inAppStorageObservable,
    IObservable<ILevelManager> startLevelObservable,
    IObservable<ILevelManager> startArenaLevelObservable,
    IObservable<BoughtProductData> purchaseObservable,
    IReadOnlyReactiveProperty<User> user,
    IReadOnlyDictionary<string, UnitData> allUnits,
    IObservable<IClientReward> addRewardObservable,
    IObservable<CompleteArenaFightEvent> arenaFacade,
    string playerCoreId,
    IObservable<string> frontLineSuppliesQuestClaimed,
    IObservable<string> questComplete,
    IAdsService adsService,
    ICurrencyAnalytics currencyAnalytics)
{
    /// <param name="repository">The counter owner's own storage; only "enterGame" uses it.</param>
    public IProgressObservable Create(IProgressConfig config, IRepositoryService repository) => config switch
    {
        EnteringGameProgressConfig => new EnterGameObservable(new DailyQuestRepository(repository), datetimeService),
        CurrencyMovementProgressConfig currency => new CurrencyMovementObservable(currency, currencyAnalytics),
        KillEnemyProgressConfig kill => new KillEnemyObservable(kill, startLevelObservable, playerCoreId),
        ArenaPointsProgressConfig => new ArenaPointsObservable(arenaFacade),
        CaptureBuildingProgressConfig capture => new CaptureBuildingObservable(capture, startLevelObservable, playerCoreId),
        UpgradeUnitProgressConfig upgrade => new UpgradeUnitObservable(upgrade, user, allUnits),
        PurchaseProgressConfig => new PurchaseObservable(inAppStorage, inAppStorageObservable),
        WinLevelProgressConfig win => new WinLevelObservable(win, startLevelObservable, startArenaLevelObservable),
        LoseLevelProgressConfig lose => new LoseLevelObservable(lose, startLevelObservable, startArenaLevelObservable),
        OpenChestProgressConfig chest => new OpenChestObservable(chest, purchaseObservable),
        AccountLevelProgressConfig => new AccountLevelObservable(addRewardObservable),
        WinArenaChallengeProgressConfig => new WinArenaChallengeObservable(arenaFacade),
        FrontLineSuppliesQuestsProgressConfig quests => new QuestsClaimedObservable(quests, frontLineSuppliesQuestClaimed),
        RewardedVideoProgressConfig => new RewardedVideoObservable(TarnWrapper.AdsManager, adsService),
        QuestCompleteProgressConfig quests => new QuestsClaimedObservable(quests, questComplete),
        null => throw new ArgumentNullException(nameof(config)),
        _ => throw new ArgumentException("Unknown quest type"),
    };
}

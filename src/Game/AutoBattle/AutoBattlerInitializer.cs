/*
 * Opens the auto-battle at startup if its configuration is usable. Initialize first checks the
 * section, then registers the enemy sequence, hands its id to the auto-battle service and finally
 * registers the level chest with its notification. The sequence and the chest share one
 * LevelRepository, so both follow the same progress of the player. An early return leaves the
 * service uninitialized, which keeps the mode closed.
 */
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Framework.Serialization;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;
using static Skirmish.Data.Constants;

namespace Skirmish.AutoBattle;

/// <summary>Builds the levels and the level chest. With a section that cannot be used, the mode stays closed.</summary>
public sealed class AutoBattlerInitializer(
    Lazy<AutoBattlerConfig> lazyConfig, IRepositoryService repositoryService, IAutoBattlerService autoBattlerService,
    ILevelService levelService, ILevelChestService levelChestService, IIdleIncomeService idleIncomeService,
    INotificationsService notificationsService, IRewardsService rewardsService, IProfileIconsStorage profileIconsStorage,
    IUnitUpgradeService unitUpgradeService, ICombatPowerCalculator combatPowerCalculator) : IInitializable
{
    private const string AUTO_BATTLER_SEQUENCE_ID = "auto_battler_sequence";

    // Read only now: all initializers are created before the configuration is loaded.
    private AutoBattlerConfig Config => lazyConfig.Value;

    public void Initialize()
    {
        // A section that could not be read is empty and already logged.
        if (Config.SequenceConfig.Levels.Count == 0 || idleIncomeService.GetAll().Count == 0) return;
        if (FindError() is { } error)
        {
            Host.Current.Log.Error($"\"config/{AutoBattlerService.CONFIG_NAME}.json\" keeps the mode closed: {error}.");
            return;
        }
        // These are the same store names that AutoBattlerRepository uses, so its Clear also resets
        // the level kept here.
        var levels = new LevelRepository(
            repositoryService.Inner("auto_battler_data").Inner("auto_battler", new SavedCountConverter()).Build());
        // Registered before the service is initialized, because from then on the service asks for
        // levels by this id.
        levelService.Register(new EnemiesSequence(
            AUTO_BATTLER_SEQUENCE_ID, Config.SequenceConfig, profileIconsStorage, unitUpgradeService, levels,
            combatPowerCalculator));
        autoBattlerService.Initialize(AUTO_BATTLER_SEQUENCE_ID, Config);
        RegisterChest(levels);
    }

    private void RegisterChest(LevelRepository levels)
    {
        // The chest's own state goes one store higher than the level, directly into
        // "auto_battler_data".
        var chest = new ConstantLevelChest(Config.LevelChest, rewardsService, levels,
            new LevelChestRepository(repositoryService.Inner("auto_battler_data", new SavedCountConverter()).Build()));
        levelChestService.Register(chest);
        RegisterNotifications(chest);
    }

    private void RegisterNotifications(ILevelChest levelChest)
    {
        // Turns the chest's event into a stream, so that the notification is evaluated anew at
        // each level change. The same CanClaim also serves as the direct query.
        var levelChanges = Observable.FromEvent(
            handler => levelChest.OnLevelChanged += handler, handler => levelChest.OnLevelChanged -= handler);
        notificationsService.Register(new UniversalNotification(
            Notifications.AUTO_BATTLER_LEVEL_CHEST, levelChanges.Select(_ => CanClaim()), CanClaim));

        bool CanClaim() => levelChest.CanClaim("");
    }

    /// <summary>
    /// Reports only the first problem, in the order units, idle income, numbers. Null ids are
    /// skipped because they mark free places: a level with the units null and "x" fails only if "x"
    /// is unknown.
    /// </summary>
    private string? FindError() =>
        Config.SequenceConfig.Levels.SelectMany(level => level.UnitIds)
            .FirstOrDefault(id => id != null && !unitUpgradeService.Units.ContainsKey(id)) is { } unknown
            ? $"the unit '{unknown}' does not exist"
        : idleIncomeService.GetAll().All(income => income.Id != Config.IdleIncomeId)
            ? $"the idle income '{Config.IdleIncomeId}' does not exist"
        : Config.FindError();
}

using Skirmish.Data.Commanders;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;

namespace Skirmish.Data.Users;

/// <summary>
/// The only writer of the player's record; it also publishes every applied reward. Call <c>Db.SyncUser</c> after a change to
/// update the screens.
/// </summary>
public interface IUserService : IObservable<IClientReward>, IUserRewardProcessorProxy, IDisposable
{
    /// <summary>Returns a copy of the record.</summary>
    User Me();

    IProfileManager ProfileManager { get; }

    UserBotCombatPower CurrentEnemyCombatPower();
    void CompleteLevel(bool isTutorial);
    void LoseLevel();
    Task SetLevelIndex(int levelIndex, bool isTutorial);

    /// <summary>Pays for one use with a charge or with coins. Returns false if the player has neither.</summary>
    Task<bool> UseAbility(CommanderAbility ability);

    /// <summary>A negative amount is a payment.</summary>
    void AddReward(IClientReward reward, string placement);

    void RemoveUserLevelChest(UserLevelChest userLevelChest);
    void AddUserLevelChest(UserLevelChest userLevelChest);

    /// <summary>Puts an owned unit into the squad, replacing the unit of the same type.</summary>
    UseUnitResult TryUseUnit(string id);

    (bool IsUpgraded, IReadOnlyList<IClientReward> Rewards) TryUpgradeUnit(string id);

    /// <summary>Unlocks a unit that is not owned yet. This costs tokens only.</summary>
    (bool IsUpgraded, IReadOnlyList<IClientReward> Rewards) TryUpgradeUnitToFirstLevel(string id);

    void UpdateUserTimeData(UserTimeData userTimeData, bool isFree);
    void UpdateLootData(UserLootSequence lootSequence);
}

/*
 * Joins the bare ids and points of the leaderboard manager with the names, icons, units and combat
 * power that screens need. The player's details come from the profile and from the user, the
 * opponents' from the enemies manager. The player's units and power are cached and recalculated
 * whenever the subscription reports a changed user, while an opponent's are calculated on each
 * read. Dispose stops these updates.
 */
using Skirmish.Arena.Enemies;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Arena.Leaderboard;

/// <summary>The leaderboard as the screens show it.</summary>
public interface ILeaderboardFacade : IDisposable
{
    ILeaderboardManager LeaderboardManager { get; }

    /// <summary>Returns the members from the first place to the last.</summary>
    ViewLeaderboardData GetLeaderboard();

    /// <summary>
    /// Returns the 1-based place among all stored members. An id that isn't on the leaderboard
    /// throws.
    /// </summary>
    int GetRank(string id);
    int GetMyRank();
    ViewLeaderboardMemberData GetMemberData(string id);
}

public sealed record ViewLeaderboardData(IReadOnlyList<ViewLeaderboardMemberData> Members);

/// <param name="DifficultyType">Null for the player.</param>
public sealed record ViewLeaderboardMemberData(
    string Id, string Username, string IconId, int AccountLevel, int ArenaPoints, int CombatPower, bool HasVip,
    IReadOnlyDictionary<UnitType, UpgradedUnitData> Units, EnemyDifficultyType? DifficultyType);

public sealed class LeaderboardFacade : ILeaderboardFacade
{
    private readonly string playerId;
    private readonly IEnemiesManager enemiesManager;
    private readonly IUnitUpgradeService unitUpgradeService;
    private readonly IProfileManager profileManager;
    private readonly ICombatPowerCalculator combatPowerCalculator;
    private readonly IDisposable subscription;
    /// <summary>
    /// Stays null until the subscription delivers a first user, and viewing the player needs it.
    /// </summary>
    private User user = null!;
    private int userCombatPower;
    private IReadOnlyDictionary<UnitType, UpgradedUnitData> userUnits = new Dictionary<UnitType, UpgradedUnitData>();

    public LeaderboardFacade(
        string playerId, IEnemiesManager enemiesManager, ILeaderboardManager leaderboardManager,
        IUnitUpgradeService unitUpgradeService, IReadOnlyReactiveProperty<User> user, IProfileManager profileManager,
        ICombatPowerCalculator combatPowerCalculator)
    {
        this.playerId = playerId;
        this.enemiesManager = enemiesManager;
        LeaderboardManager = leaderboardManager;
        this.unitUpgradeService = unitUpgradeService;
        this.profileManager = profileManager;
        this.combatPowerCalculator = combatPowerCalculator;
        // Comes last, because a subscription that delivers its current value at once calls
        // UpdateUser, which needs the calculator and the upgrade service.
        subscription = user.Subscribe(UpdateUser);
    }

    public ILeaderboardManager LeaderboardManager { get; }

    public ViewLeaderboardData GetLeaderboard()
    {
        // Without enemy data the dictionary is empty and only the player is shown. Two enemies
        // with the same id would throw here.
        var enemies = enemiesManager.Enemies?.Enemies.ToDictionary(enemy => enemy.Id) ?? [];
        // Members without enemy data are skipped, so a position in this list can differ from
        // GetRank: if the member in place 2 is skipped, the one in place 3 comes second.
        return new([.. LeaderboardManager.GetLeaderboard().Members
            .Where(member => member.Id == playerId || enemies.ContainsKey(member.Id))
            .Select(member => member.Id == playerId ? ViewPlayer(member) : View(enemies[member.Id], member))]);
    }

    public int GetRank(string id) => LeaderboardManager.GetRank(id);
    public int GetMyRank() => LeaderboardManager.GetMyRank();

    public ViewLeaderboardMemberData GetMemberData(string id)
    {
        var member = LeaderboardManager.GetArenaMember(id);
        // Unlike GetLeaderboard, this doesn't skip an opponent without enemy data but throws, so
        // pass only ids that the leaderboard view returned.
        return id == playerId ? ViewPlayer(member) : View(enemiesManager.Enemies!.Enemies.First(enemy => enemy.Id == id), member);
    }

    public void Dispose() => subscription.Dispose();

    private void UpdateUser(User changed)
    {
        user = changed;
        // Calculated here once per change, so that drawing the leaderboard doesn't repeat the work
        // for the player.
        userCombatPower = combatPowerCalculator.Calculate(user.SelectedUserUnitsArray);
        // Keyed by unit type, so the selection may hold only one unit of each type; a second one
        // would throw.
        userUnits = user.SelectedUserUnitsArray.Select(unit => unitUpgradeService.GetUpgradedUnit(unit.Id, unit.Level))
            .ToDictionary(unit => unit.UnitType);
    }

    /// <summary>
    /// Nickname and icon are read from the profile on each call, so a change shows at the next read
    /// without a user update. A missing nickname becomes an empty text.
    /// </summary>
    private ViewLeaderboardMemberData ViewPlayer(ArenaMember member) =>
        new(playerId, profileManager.Nickname ?? "", profileManager.Icon.IconId, user.AccountLevelData.Level, member.ArenaPoints,
            userCombatPower, HasVip: false, userUnits, DifficultyType: null);

    private ViewLeaderboardMemberData View(ArenaEnemyData enemy, ArenaMember member)
    {
        var units = enemy.Units.Select(unit => unitUpgradeService.GetUpgradedUnit(unit.Id, unit.Level)).ToArray();
        // The power is the sum over the single units: two units worth 120 and 80 give 200.
        var power = enemy.Units.Sum(unit => combatPowerCalculator.Calculate(unit.Id, unit.Level));
        return new(member.Id, enemy.Nickname, enemy.IconId, enemy.AccountLevel, member.ArenaPoints, power, enemy.HasVip,
            units.ToDictionary(unit => unit.UnitType), enemy.DifficultyType);
    }
}

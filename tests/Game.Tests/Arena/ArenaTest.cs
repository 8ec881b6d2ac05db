using Skirmish.Arena;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.App;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Arena;

/// <summary>Base class of tests that play the arena's own facade in the running game, on a shifted clock.</summary>
public abstract class ArenaTest : JourneyTest
{
    private protected static readonly Dictionary<string, object?> NoData = [];

    /// <summary>
    /// Noon of the first Monday in June of last year. The game clock can differ from the computer's by at most ten years. It must
    /// not be ahead here: the saved difference loses its fraction of a second, so a jump to midnight could end just before it.
    /// </summary>
    private protected static readonly DateTime FirstDay = Enumerable.Range(1, 7)
        .Select(day => new DateTime(DateTime.Today.Year - 1, 6, day, 12, 0, 0)).Single(day => day.DayOfWeek == DayOfWeek.Monday);

    private protected IArenaFacade Arena => Get<IArenaFacade>();

    private protected IRepositoryService MetaRepository =>
        Get<IRepositoryService>().Inner("arena_data").Inner("arena_meta", new RewardsConverter()).Build();

    private protected DateTime Now
    {
        get => Get<IDatetimeSyncService>().Now;
        set => Get<IDatetimeSyncService>().SetOffset(Get<IDatetimeSyncService>().Offset + (value - Now));
    }

    /// <summary>Starts the game for a player who has passed the arena's level, and then the arena.</summary>
    private protected void StartArena(DateTime? time = null)
    {
        Start();
        Now = time ?? FirstDay;
        Host.Run(() => UserService.SetLevelIndex(20, isTutorial: false));
        Db.Instance.SyncUser();
        Host.Run(Arena.Initialize);
    }

    /// <summary>Does what the timer of the running game does once a second.</summary>
    private protected void MoveTo(DateTime time)
    {
        Now = time;
        Tick();
    }

    private protected void Tick()
    {
        if (Arena.IsStarted) Arena.TryStartCycles();
        if (Arena.CanStart()) Host.Run(Arena.Initialize);
    }

    /// <summary>Starts a fight against the opponent with the highest place on the list.</summary>
    private protected string StartFight()
    {
        var id = Arena.ChallengeListManager.GetFightList()[^1].Id;
        Arena.StartFight(id);
        return id;
    }

    private protected ArenaMember[] Members => [.. Arena.Leaderboard.LeaderboardManager.GetLeaderboard().Members];
    private protected int PointsOf(string id) => Arena.Leaderboard.LeaderboardManager.GetArenaMember(id).ArenaPoints;

    private protected int BalanceOf<T>() where T : IClientReward => Get<IRewardRepositoriesService>().GetBalance<T>();
}

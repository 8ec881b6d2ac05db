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
    /// A Monday in June of last year. The offset of the game clock is limited to ten years. It must be negative here: it is
    /// truncated to whole seconds, so with a positive offset, a clock that is set to midnight could still show the day before.
    /// </summary>
    private protected static readonly DateTime FirstDay = new DateTime(DateTime.Today.Year - 1, 6, 7).StartOfWeek().AddHours(12);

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

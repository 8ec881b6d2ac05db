/*
 * Builds gallery entries that bring the arena into a chosen state and then open one of its
 * screens. Start is the shared entrance: it initializes the arena and gives the player points
 * once, so several helpers can call it on the same game without adding more. State that a screen
 * has to show, such as spent attempts, used refreshes or a finished fight, is changed before the
 * layout opens. The layouts get their data from the arena facade or from values read out of it
 * just before.
 */
using Skirmish.Arena;
using Skirmish.Arena.Leaderboard;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Pools;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

internal static class ArenaScreenEntries
{
    /// <summary>
    /// The property builds new entries on each read, and their actions run only when an entry is
    /// invoked. Each action gets its own prepared game as the argument and captures no other state.
    /// </summary>
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Arena/MenuButton", game =>
        {
            Start(game);
            MenuScreens.OpenMenu(game, level: 12);
        }) { Seconds = 1.5 },
        new("Arena/MenuButtonLocked", game =>
        {
            // The season has ended, and the next one waits for the level.
            game.SetLevel(5);
            var clock = game.Get<IDatetimeService>();
            // Adds to the present offset instead of replacing it, so a shift already made to the
            // clock is kept.
            clock.SetOffset(clock.Offset + TimeSpan.FromDays(30));
            MenuScreens.OpenMenu(game, level: 12);
        }) { Seconds = 1.5 },
        new("Arena/Main", game => OpenArena(game)),
        new("Arena/NoAttempts", game =>
        {
            // The attempts have to be gone before the layout opens. OpenArena calls Start a second
            // time, which returns early because the player already has points.
            SpendAttempts(Start(game));
            OpenArena(game);
        }),
        new("Arena/Profile", game =>
            game.Open<ArenaMemberProfile, ArenaMemberProfile.Data>(
                new(Start(game).Leaderboard.GetLeaderboard().Members[0], true))),
        new("Arena/Opponents", game => OpenOpponents(game)),
        new("Arena/PaidRefresh", game =>
        {
            // Uses up the free refreshes so that the list opens with none left. The loop depends
            // on UseRefresh lowering the count, and it does not run at all when the count is
            // already zero.
            var list = Start(game).ChallengeListManager;
            while (list.CountFreeRefreshes() > 0) list.UseRefresh();
            OpenOpponents(game);
        }),
        new("Arena/Attempts", game => game.Open<ChallengeAttemptsLayout, ChallengeAttemptsLayoutData>(new(Start(game).Attempts))),
        new("Arena/DailyRewards", game => OpenRewards(game)),
        new("Arena/SeasonRewards", game => OpenRewards(game).SwitchTab(InnerComponentRole.RewardSeasonTab)),
        new("Arena/RewardPopup", game => OpenRewardPopup(game, place: 1, "arena_reward_description_season")),
        new("Arena/RewardPopupDaily", game => OpenRewardPopup(game, place: 15, "arena_reward_description_daily")),
        new("Arena/Win", game => OpenResult(game, isWin: true)),
        new("Arena/Lose", game => OpenResult(game, isWin: false)),
        new("Arena/FightStart", game => OpenHud(game).ShowStart()) { Seconds = 0.9 },
        new("Arena/Hud", game =>
        {
            OpenHud(game).ShowStart();
            game.Wait(2.5);
            // Only the player's id gets a value, 0.6, and the opponent has no entry in the
            // dictionary. The HUD must be open before this, because the message is published once.
            game.Host.Broker.Publish(new GameStateData(
                new Dictionary<string, float> { [Db.Instance.Content.PlayersSettings.PlayerId] = 0.6f }));
        }),
        new("Arena/Pause", game =>
            game.Open<ArenaPauseLayout, ArenaPauseLayoutData>(new(-8, Player(Start(game))))),
    ];

    /// <summary>Starts the arena and moves the player up to the middle of the ladder.</summary>
    internal static IArenaFacade Start(PreparedGame game)
    {
        var arena = game.Get<IArenaFacade>();
        if (!arena.IsStarted) game.Host.Run(arena.Initialize);
        // Points above zero mark an arena that was already set up. Without this check, an entry
        // that calls Start twice would add 180 points twice and move the player further up the
        // ladder than intended.
        if (Player(arena).ArenaPoints > 0) return arena;
        game.Get<IUserService>().ProfileManager.SetNickname("CaptainMaple");
        arena.Leaderboard.LeaderboardManager.AddPoints(arena.PlayerId, 180);
        return arena;
    }

    /// <summary>
    /// Looks the player up again on each call, so a call after a fight gets the member data as it
    /// is then. OpenResult relies on this.
    /// </summary>
    private static ViewLeaderboardMemberData Player(IArenaFacade arena) => arena.Leaderboard.GetMemberData(arena.PlayerId);

    private static void SpendAttempts(IArenaFacade arena)
    {
        while (arena.Attempts.CountAttempts() > 0) arena.Attempts.AttemptsManager.SpendAttempt();
    }

    internal static ArenaLayout OpenArena(PreparedGame game)
    {
        var arena = Start(game);
        return game.Open<ArenaLayout, ArenaLayoutData>(new(arena, new ArenaRewardsShowUpController(arena, game.Ui)));
    }

    internal static ChallengeListLayout OpenOpponents(PreparedGame game) =>
        game.Open<ChallengeListLayout, ChallengeListLayoutData>(new(Start(game)));

    private static ArenaRewardInfoLayout OpenRewards(PreparedGame game) =>
        game.Open<ArenaRewardInfoLayout, ArenaRewardInfoLayoutData>(new(Start(game), game.Get<IDatetimeService>()));

    /// <summary>
    /// The place counts from one and the reward list from zero: place 1 reads index 0 and place 15
    /// reads index 14. A place below 1 or beyond the list throws. Start is not called here, so the
    /// player gets no points.
    /// </summary>
    private static void OpenRewardPopup(PreparedGame game, int place, string text) =>
        game.Open<ArenaRewardPopupLayout, ArenaRewardPopupViewData>(
            new(game.Get<IArenaFacade>().SeasonCycle.PlaceRewards[place - 1], place, text));

    private static void OpenResult(PreparedGame game, bool isWin)
    {
        var arena = Start(game);
        // The members and the rank are read before the fight, because the result screen compares
        // them with those after it. The opponent is the last one in the fight list, so an empty
        // list throws here.
        var (before, oldPlace, opponent) =
            (arena.Leaderboard.GetLeaderboard().Members, arena.Leaderboard.GetMyRank(),
                arena.ChallengeListManager.GetFightList()[^1]);
        // The fight is started before it is won or lost, with the same opponent id in both calls.
        arena.StartFight(opponent.Id);
        var result = isWin ? arena.Win(opponent.Id, 5, new Dictionary<string, object?>())
            : arena.Lose(opponent.Id, new Dictionary<string, object?>());
        // Read after the result is applied, so it can differ from oldPlace. The member data of
        // both sides below is also read at this point.
        var place = arena.Leaderboard.GetMyRank();
        var player = new PlayerInfoViewData(result.AttackerData, Player(arena));
        var enemy = new PlayerInfoViewData(result.OpponentData, arena.Leaderboard.GetMemberData(opponent.Id));
        var command = new AdvertisingBuyRewardCommand(
            Constants.AdPlacements.ARENA_MULTIPLY_REWARDS, game.Get<IPricesService>(), game.Get<IRewardsService>());
        // Only a win carries rewards, their multiplier and the command for the advertising offer.
        // The declared base type lets both branches go through the same Open call.
        ArenaResultLayoutData data = isWin
            ? new ArenaWinLayoutData(place, oldPlace, player, enemy, result.Rewards, result.RewardsMultiplier, command,
                result.MultipliedRewards)
            : new ArenaLoseLayoutData(place, oldPlace, player, enemy);
        // The copy made by the with expression keeps its win or lose type, so both leaderboards
        // can be filled in once for either result.
        game.Open<ArenaResultLayout, ArenaResultLayoutData>(
            data with { OldLeaderboard = before, Leaderboard = arena.Leaderboard.GetLeaderboard().Members });
    }

    private static ArenaCoreLayout OpenHud(PreparedGame game)
    {
        var arena = Start(game);
        var opponent = arena.ChallengeListManager.GetFightList()[0];
        // Loads the level before the HUD opens, so that the HUD appears over a battlefield. The
        // opponent here is the first in the fight list, while OpenResult takes the last.
        game.Host.Run(() => SingleLevel.Load("bonus_turtle", null, game.Get<IObjectPoolsService>()));
        return game.Open<ArenaCoreLayout, ArenaCoreLayoutData>(new(Player(arena), opponent, arena.GetLosePoints(opponent.Id)));
    }
}

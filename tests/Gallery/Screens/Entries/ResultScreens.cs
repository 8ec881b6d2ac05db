/*
 * Lists the win, lose and loading screens, feeding the result layouts hand-built level data
 * instead of playing a battle. One lose entry is generated for each DefeatReason value, so a new
 * value gets its own entry without a change here.
 */
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Loading;
using Skirmish.Ui.Screens;

namespace Skirmish.Gallery.Screens.Entries;

internal static class ResultScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Results/Win", game => Open<WinLayout>(game, new CoinReward(1240, 62), new DiamondReward(15))) { Seconds = 3 },
        new("Results/WinCoinsOnly", game => Open<WinLayout>(game, new CoinReward(80, 5), new DiamondReward(0))) { Seconds = 3 },
        .. Enum.GetValues<DefeatReason>().Select(reason => new ScreenEntry($"Results/Lose{reason}", game =>
            game.Open<LoseLayout, CompleteLevelLayoutData>(new(Level, []) { DefeatReason = reason }))),
        new("Results/LoseWithoutTip", game =>
            game.Open<LoseLayout, CompleteLevelLayoutData>(new(Level, []) { HasUsedAbility = true })),
        new("Results/LoseUpgrade", game =>
        {
            // Granted before the layout opens, so the lose screen has an upgrade to point to.
            game.Grant(new TokenReward(50, "Tank"));
            game.Open<LoseLayout, CompleteLevelLayoutData>(new(Level, []));
        }),
        new("Loading", game => game.Host.Scenes.Find<LoadingBehaviour>(includeInactive: true)!.Object.SetActive(true)),
    ];

    /// <summary>
    /// Builds a new object on each read, so entries do not share one.
    /// </summary>
    private static LevelInfoData Level => new(new Level("level"), 13, isTutorial: false);

    private static void Open<T>(PreparedGame game, params IClientReward[] rewards) where T : BaseLayout =>
        game.Open<T, CompleteLevelLayoutData>(new(Level, rewards));
}

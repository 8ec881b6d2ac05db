using Skirmish.Gallery.Screens.Entries;

namespace Skirmish.Gallery.Screens;

/// <summary>
/// Every screen in each of its main states. <c>--screens</c> draws the entries, and a test runs <see cref="ScreenCheck"/> on
/// them. Each feature keeps its entries in a file of its own.
/// </summary>
internal static class ScreenList
{
    public static IReadOnlyList<ScreenEntry> All { get; } =
    [
        .. CommonScreens.All,
        .. ToolkitScreens.All,
        .. ViewScreens.All,
        .. MenuScreens.All,
        .. OfferScreens.All,
        .. GarageScreens.All,
        .. ShopScreens.All,
        .. ProfileScreens.All,
        .. TutorialScreens.All,
        .. BattlePassScreens.All,
        .. PaymentScreenEntries.All,
        .. DeveloperScreens.All,
        .. AccountScreenEntries.All,
        .. DealScreens.All,
        .. BattleScreens.All,
        .. AutoBattleScreens.All,
        .. RoadmapScreens.All,
        .. PatrolScreens.All,
        .. AutoBattleSquadScreens.All,
        .. RewardScreens.All,
        .. ResultScreens.All,
        .. RaceScreenEntries.All,
        .. QuestScreens.All,
        .. ArenaScreenEntries.All,
    ];
}

using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Gallery.Screens.Entries;

internal static class TutorialScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Tutorial/Play", game => Point(MenuScreens.OpenMenu(game, level: 2).PlayButton, isDimmed: false)),
        new("Tutorial/Chest", game =>
        {
            MenuScreens.AddChest(game, 3);
            Point(MenuScreens.OpenMenu(game, level: 4).progressionMap.AvailableLevelChests[0].takeButton);
        }),
        new("Tutorial/Garage", game =>
        {
            MenuScreens.OpenMenu(game, level: 4);
            Point(game.Ui.MenuButtons[^1].Button);
        }),
    ];

    private static void Point(Button button, bool isDimmed = true) =>
        new TutorialCanvasController().PointAt([button], button, isDimmed);
}

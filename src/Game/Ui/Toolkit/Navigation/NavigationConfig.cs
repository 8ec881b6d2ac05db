/*
 * Answers lookups over a list of screen configs, by a screen's own id or by a child's id to find
 * its parent. Lookups scan in list order, so the first match wins and null means none.
 */
namespace Skirmish.Ui.Toolkit.Navigation;

public interface INavigationConfig
{
    IReadOnlyCollection<IScreenConfig> Screens { get; }

    /// <summary>Whether any screen lists this id as a child.</summary>
    bool Exists(string screenId);

    ScreenConfig? GetScreenParent(string screenId);
    ScreenConfig? GetScreen(string screenId);
}

public sealed class NavigationConfig(params List<ScreenConfig> screens) : INavigationConfig
{
    public const string Key = "NavigationConfig";

    public IReadOnlyCollection<IScreenConfig> Screens => screens;
    /// <summary>
    /// The same list that the lookups scan, so edits to it take effect at once.
    /// </summary>
    public List<ScreenConfig> ScreensInternal => screens;

    public bool Exists(string screenId) => GetScreenParent(screenId) != null;
    public ScreenConfig? GetScreenParent(string screenId) => screens.Find(screen => screen.Children.Contains(screenId));
    public ScreenConfig? GetScreen(string screenId) => screens.Find(screen => screen.Id == screenId);
}

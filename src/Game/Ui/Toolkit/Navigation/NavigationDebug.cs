/*
 * Rewrites a label from the navigation's history on each update, and does nothing until both the
 * label and the navigation are set.
 */
namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>Lists the navigation's history, oldest screen first, with the state of each.</summary>
public sealed class NavigationDebug : Component
{
    public Label? debugText;

    private INavigation? navigation;

    public void Initialize(INavigation navigation) => this.navigation = navigation;

    protected override void OnUpdate()
    {
        if (navigation == null || debugText == null) return;
        // The history enumerates from the top, so with A pushed before B it yields B, A, and
        // Reverse restores A, B.
        debugText.Text = "<size=150%><b>History</b></size>\n" + string.Concat(navigation.History.Reverse()
            .Select(screen => $"{screen.Id} - <color={GetColor(screen.State)}><b>{screen.State}</b></color>\n"));
    }

    private static string GetColor(ScreenState state) => state switch
    {
        ScreenState.Show => "blue",
        ScreenState.Hide => "red",
        ScreenState.Focus => "green",
        ScreenState.Blur => "yellow",
        _ => "black",
    };
}

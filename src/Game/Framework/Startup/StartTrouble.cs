namespace Skirmish.Framework.Startup;

/// Tells the player why the game cannot start, in place of a loading screen that never ends.
public sealed class StartTrouble : Component
{
    public Label reason = null!;
    public Button tryAgain = null!, quit = null!;

    /// Does a part of the start, and shows what goes wrong with it. A start that a restart cuts off is no trouble.
    public static async Task Guard(Func<Task> start)
    {
        var host = Host.Current;
        try { await start(); }
        catch (Exception error) when (!host.Token.IsCancellationRequested) { Show(error); }
    }

    public static void Show(Exception error)
    {
        Host.Current.Log.Exception(error, "The game cannot start");
        var trouble = Host.Current.Assets.Instantiate<StartTrouble>("StartTrouble.prefab");
        trouble.reason.Text = ReasonOf(error);
    }

    protected override void Enabled()
    {
        tryAgain.Clicked.Subscribe(_ => Host.Current.Restart()).UntilDisabled(this);
        quit.Clicked.Subscribe(_ => Host.Current.Quit()).UntilDisabled(this);
    }

    // The innermost error says it best, but for one that names the file it comes from.
    private static string ReasonOf(Exception error) =>
        error is AssetException || error.InnerException == null ? error.Message : ReasonOf(error.InnerException);
}

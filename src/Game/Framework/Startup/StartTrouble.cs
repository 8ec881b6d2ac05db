namespace Skirmish.Framework.Startup;

/// <summary>Shows a start-up error with "Try again" and "Quit" buttons.</summary>
public sealed class StartTrouble : Component
{
    public Label reason = null!;
    public Button tryAgain = null!, quit = null!;

    /// <summary>Runs a start-up task and shows its exception, unless the host is shutting down or restarting.</summary>
    public static async Task Guard(Func<Task> start)
    {
        var host = Host.Current;
        try { await start(); }
        catch (Exception error) when (!host.Token.IsCancellationRequested) { Show(error); }
    }

    public static void Show(Exception error)
    {
        Host.Current.Log.Exception(error, "The game cannot start");
        var card = Host.Current.Assets.Instantiate<StartTrouble>("StartTrouble.prefab");
        card.reason.Text = GetReason(error);
    }

    protected override void Enabled()
    {
        tryAgain.Clicked.Subscribe(_ => Host.Current.Restart()).UntilDisabled(this);
        quit.Clicked.Subscribe(_ => Host.Current.Quit()).UntilDisabled(this);
    }

    // Uses the innermost exception, but stops at an AssetException because its message names the file.
    private static string GetReason(Exception error) =>
        error is AssetException || error.InnerException == null ? error.Message : GetReason(error.InnerException);
}

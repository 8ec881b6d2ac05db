namespace Skirmish.Framework.Startup;

/// <summary>Shows a start-up error with "Try again" and "Quit" buttons.</summary>
public sealed class StartupErrors : Component
{
    public Label reasonText = null!;
    public Button tryAgainButton = null!, quitButton = null!;

    /// <summary>Runs a start-up task and shows its exception, unless the host is shutting down or restarting.</summary>
    public static async Task RunGuarded(Func<Task> start)
    {
        var host = Host.Current;
        try { await start(); }
        catch (Exception error) when (!host.Token.IsCancellationRequested) { Show(error); }
    }

    public static void Show(Exception error)
    {
        Host.Current.Log.Exception(error, "The game cannot start");
        var card = Host.Current.Assets.Instantiate<StartupErrors>("StartupErrors.prefab");
        card.reasonText.Text = GetReason(error);
    }

    protected override void OnEnabled()
    {
        tryAgainButton.OnClick.Subscribe(_ => Host.Current.Restart()).UntilDisabled(this);
        quitButton.OnClick.Subscribe(_ => Host.Current.Quit()).UntilDisabled(this);
    }

    // Uses the innermost exception, but stops at an AssetException because its message names the file.
    private static string GetReason(Exception error) =>
        error is AssetException || error.InnerException == null ? error.Message : GetReason(error.InnerException);
}

namespace Skirmish.Battle.Units.Views.Movement;

internal static class TweenWaits
{
    /// <summary>Waits for the tween. Returns false instead of throwing when the wait is cancelled.</summary>
    public static async Task<bool> TryWait(this Tween tween, CancellationToken token)
    {
        try { await tween.Completion.WaitAsync(token); }
        catch (OperationCanceledException) { }
        return !token.IsCancellationRequested;
    }
}

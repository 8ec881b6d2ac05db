namespace Skirmish.LiveOps;

internal static class EventResult
{
    /// <summary>
    /// Calls <paramref name="start"/> and completes with the first matching event, which may be raised inside that call.
    /// </summary>
    public static Task<T> First<T>(Action<Action<T>> subscribe, Action<Action<T>> unsubscribe, Func<T, bool> matches,
        Action start)
    {
        var completion = new TaskCompletionSource<T>();
        subscribe(OnResult);
        try { start(); }
        catch
        {
            unsubscribe(OnResult);
            throw;
        }
        return completion.Task;

        void OnResult(T result)
        {
            if (!matches(result)) return;
            unsubscribe(OnResult);
            completion.TrySetResult(result);
        }
    }
}

namespace Skirmish.Engine.Hosting;

public static class TaskExtensions
{
    /// <summary>
    /// Returns a separate task with the same outcome. Give one to each caller of a shared task: of several awaiters of one
    /// task only the first resumes inline, but those of separate tasks all do, in the order of these calls.
    /// </summary>
    public static Task ForAwaiter(this Task shared) => shared.IsCompleted ? shared : Task.WhenAny(shared).Unwrap();

    /// <inheritdoc cref="ForAwaiter(Task)"/>
    public static Task<T> ForAwaiter<T>(this Task<T> shared) => shared.IsCompleted ? shared : Task.WhenAny(shared).Unwrap();

    /// Lets a task run on its own: an error is logged at once, a cancellation is no error.
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) _ = Watch(task, Host.Current.Log);

        // No `async void`: whoever counts those, as test runners do, would wait for a task that may never end.
        static async Task Watch(Task task, Log log)
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception error) { log.Exception(error); }
        }
    }
}

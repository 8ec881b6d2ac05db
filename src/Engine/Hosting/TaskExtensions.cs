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

    /// <summary>Fire and forget: logs the task's exception and ignores cancellation.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) _ = LogFailure(task, Host.Current.Log);

        // Not async void: test runners track those methods and would wait for a task that may never complete.
        static async Task LogFailure(Task task, Log log)
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception error) { log.Exception(error); }
        }
    }
}

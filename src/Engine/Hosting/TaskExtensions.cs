namespace Skirmish.Engine.Hosting;

public static class TaskExtensions
{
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

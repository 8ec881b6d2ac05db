namespace Skirmish.Engine.Hosting;

public static class TaskExtensions
{
    /// Lets a task run on its own: an error is logged at once, a cancellation is no error.
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) Watch(task, Host.Current.Log);

        static async void Watch(Task task, Log log)
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception error) { log.Exception(error); }
        }
    }
}

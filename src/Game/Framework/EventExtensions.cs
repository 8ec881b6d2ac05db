namespace Skirmish.Framework;

public static class EventExtensions
{
    /// <summary>Calls every handler in order. An exception is logged; it skips no handler and is not rethrown.</summary>
    public static void InvokeIsolated<T>(this Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try { handler(argument); }
            catch (Exception error) { Host.Current.Log.Exception(error); }
        }
    }
}

namespace Skirmish.Framework;

/// <summary>Calls every handler in order. An exception is logged; it skips no handler and is not rethrown.</summary>
public static class EventExtensions
{
    public static void InvokeIsolated(this Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers)) Host.Current.Log.RunGuarded(handler);
    }

    public static void InvokeIsolated<T>(this Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Host.Current.Log.RunGuarded(() => handler(argument));
    }
}

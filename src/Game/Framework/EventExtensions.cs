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

    public static void InvokeIsolated<T1, T2>(this Action<T1, T2>? handlers, T1 first, T2 second)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Host.Current.Log.RunGuarded(() => handler(first, second));
    }
}

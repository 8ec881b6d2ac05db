using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Engine.Scenes;

/// The callbacks that the frame loop makes, as far as a type overrides them.
[Flags]
internal enum Callbacks
{
    None = 0,
    Started = 1,
    FixedStep = 2,
    Frame = 4,
    Late = 8,
}

internal static class CallbacksOf
{
    // Facts about types, the same for every host.
    private static readonly ConcurrentDictionary<Type, Callbacks> known = new();

    public static Callbacks Type(Type type) => known.GetOrAdd(type, static type =>
    {
        var found = Callbacks.None;
        foreach (var callback in Enum.GetValues<Callbacks>())
            if (callback != Callbacks.None && Overrides(type, callback.ToString())) found |= callback;
        return found;
    });

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Component);
}

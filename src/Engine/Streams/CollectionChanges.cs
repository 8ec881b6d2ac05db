namespace Skirmish.Engine.Streams;

/// An item at its place in a list, or under its key in a dictionary.
public readonly record struct Entry<TKey, T>(TKey Key, T Value);

/// An item that took the place of another.
public readonly record struct Replacement<TKey, T>(TKey Key, T Old, T New);

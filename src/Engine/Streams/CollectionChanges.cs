namespace Skirmish.Engine.Streams;

/// <summary>An added or removed item. The key is a list index or a dictionary key.</summary>
public readonly record struct CollectionItem<TKey, T>(TKey Key, T Value);

/// <summary>A replaced item. The key is a list index or a dictionary key.</summary>
public readonly record struct CollectionReplacement<TKey, T>(TKey Key, T Old, T New);

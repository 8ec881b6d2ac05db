namespace Skirmish.Debug.Overlay;

/// <summary>One switchable part of the information overlay.</summary>
/// <param name="Id">Also the key of the stored switch.</param>
/// <param name="Read">Called several times a second while the overlay is open.</param>
public sealed record DebugInfoLine(string Id, Func<IReadOnlyList<DebugInfo>> Read);

/// <param name="Level">Selects the colour of the value.</param>
public readonly record struct DebugInfo(string Name, string Value, DebugInfoLevel Level = DebugInfoLevel.Normal);

public enum DebugInfoLevel { Normal, Good, Warning, Error }

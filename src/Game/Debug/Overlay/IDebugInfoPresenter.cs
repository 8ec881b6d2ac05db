namespace Skirmish.Debug.Overlay;

/// <summary>One switchable part of the information overlay.</summary>
public interface IDebugInfoPresenter
{
    /// <summary>Also the key of the stored switch.</summary>
    string Id { get; }

    /// <summary>Called several times a second while the overlay is open.</summary>
    IReadOnlyList<DebugInfo> Read();
}

/// <param name="Level">Selects the colour of the value.</param>
public readonly record struct DebugInfo(string Name, string Value, DebugInfoLevel Level = DebugInfoLevel.Normal);

public enum DebugInfoLevel { Normal, Good, Warning, Error }

namespace Skirmish.Data.Levels;

/// <summary>A campaign level. <paramref name="Name"/> names its file in <c>content/levels</c>.</summary>
public sealed record Level([property: RequiredContent] string Name)
{
    /// <summary>The file that replaces it when the campaign repeats. Null keeps the same one.</summary>
    public string? RepeatedName { get; init; }

    /// <summary>Null lets the adaptive difficulty decide.</summary>
    public AiComplexityType? Complexity { get; init; }

    public int CoinReward { get; init; }
    public int DiamondReward { get; init; }
    public bool HasBoss { get; init; }
}

/// <summary>The campaign's level lists as an asset. The game reads them from the configuration instead.</summary>
public sealed record LevelsStorage(IReadOnlyList<Level> TutorialLevels, IReadOnlyList<Level> Levels);

public sealed class LevelsWrapper(IReadOnlyList<Level>? tutorialLevels, IReadOnlyList<Level>? levels)
{
    public IReadOnlyList<Level> TutorialLevels { get; } = tutorialLevels ?? [];
    [RequiredContent] public IReadOnlyList<Level> Levels { get; } = levels ?? [];
}

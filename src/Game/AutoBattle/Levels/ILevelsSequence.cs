namespace Skirmish.AutoBattle.Levels;

/// <summary>Marker interface for the data of one level.</summary>
public interface ILevelData;

/// <summary>An endless series of levels and the player's place in it. Level numbers start at 0.</summary>
public interface ILevelsSequence
{
    string Id { get; }

    /// <summary>The level that the player plays next.</summary>
    int GetCurrent();

    void Increase();
    void SetLevel(int levelIndex);
    ILevelData? GetData(int levelNumber);
}

public interface ILevelsSequence<T> : ILevelsSequence where T : ILevelData
{
    ILevelData? ILevelsSequence.GetData(int levelNumber) => GetData(levelNumber);
    new T? GetData(int levelNumber);
}

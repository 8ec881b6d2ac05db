namespace Skirmish.AutoBattle.Levels;

/// <summary>Finds level sequences by id. All methods but <see cref="Register"/> throw for an unknown id.</summary>
public interface ILevelService
{
    int GetLevelNumber(string id);
    void IncreaseLevel(string id);
    void SetLevel(string id, int levelIndex);
    T? GetCurrentLevelSequence<T>(string id) where T : ILevelData;
    T? GetLevelSequence<T>(string id, int levelNumber) where T : ILevelData;

    /// <summary>Replaces an earlier sequence with the same id.</summary>
    void Register(ILevelsSequence sequence);
}

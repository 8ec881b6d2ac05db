/*
 * Keeps the registered level sequences in memory by id and forwards each call to the matching one,
 * which tracks the player's place itself.
 */
namespace Skirmish.AutoBattle.Levels;

public sealed class LevelService : ILevelService
{
    private readonly Dictionary<string, ILevelsSequence> levelsSequences = [];

    public int GetLevelNumber(string id) => levelsSequences[id].GetCurrent();
    public void IncreaseLevel(string id) => levelsSequences[id].Increase();
    public void SetLevel(string id, int levelIndex) => levelsSequences[id].SetLevel(levelIndex);

    public T? GetCurrentLevelSequence<T>(string id) where T : ILevelData => GetLevelSequence<T>(id, GetLevelNumber(id));

    /// <summary>
    /// The cast throws if the sequence's data is not a T. Null passes through when T is a reference
    /// type.
    /// </summary>
    public T? GetLevelSequence<T>(string id, int levelNumber) where T : ILevelData =>
        (T?)levelsSequences[id].GetData(levelNumber);

    public void Register(ILevelsSequence sequence) => levelsSequences[sequence.Id] = sequence;
}

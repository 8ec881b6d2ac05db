using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Levels;

namespace Skirmish.App.Levels;

public interface ILevelsManager
{
    /// <summary>Copies the boss flag from the loaded level's data to the current level's record.</summary>
    void UpdateLevelInfo(ILevelInfo levelInfo);

    /// <summary>Starts a load without waiting for it; a failure is logged.</summary>
    void LoadLevel(string levelName);

    Task<ILevelManager> LoadLevelAsync(string levelName);
    Task UnloadLevel(string levelName);
}

using Skirmish.Data;

namespace Skirmish.AutoBattle.Chests;

/// <summary>A reward for every few levels of a sequence.</summary>
public interface ILevelChest
{
    /// <summary>Raised on every write of the level, also if nothing changes for the chest.</summary>
    event Action? OnLevelChanged;

    string Id { get; }

    /// <summary>The level index at which the next claim becomes possible.</summary>
    int GetTargetLevel();

    /// <summary>The levels won since the last target, and their number between two targets.</summary>
    (int Levels, int Goal) GetProgress();

    IReadOnlyList<IReward> GetCurrentRewards();
    bool CanClaim(string placementFormat);

    /// <summary>Throws if the chest cannot be claimed.</summary>
    /// <param name="placementFormat">{0} is replaced by the target level.</param>
    void Claim(string placementFormat);
}

/// <summary>The chests by id.</summary>
public interface ILevelChestService
{
    IReadOnlyDictionary<string, ILevelChest> LevelChests { get; }

    /// <summary>Throws if the id was never registered.</summary>
    ILevelChest Get(string id);

    /// <summary>Replaces an earlier chest with the same id.</summary>
    void Register(ILevelChest levelChest);
}

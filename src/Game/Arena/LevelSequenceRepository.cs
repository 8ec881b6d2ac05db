using Skirmish.Data.Users;

namespace Skirmish.Arena;

public interface ILevelSequenceRepository
{
    /// <summary>Counts the levels of the campaign and of the arena together.</summary>
    int GlobalLevelIndex { get; }
}

public sealed class LevelSequenceRepository(IUserService userService, ArenaFactory arenaFactory) : ILevelSequenceRepository
{
    public int GlobalLevelIndex => userService.Me().CurrentLevelIndex + arenaFactory.LevelsRepository.CurrentLevelIndex;
}

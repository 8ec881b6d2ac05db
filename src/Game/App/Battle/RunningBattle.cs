using Skirmish.Battle.Map;
using Skirmish.Data.Levels;

namespace Skirmish.App.Battle;

/// <summary>A started battle, which ends when <paramref name="Result"/> or <paramref name="Restart"/> completes.</summary>
public sealed record RunningBattle(
    LevelBehaviour Level, StartLevelData StartData, AiComplexityType Difficulty, Task<ILevelCompleteData> Result, Task Restart);

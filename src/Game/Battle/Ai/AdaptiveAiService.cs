using Skirmish.Data.Levels;
using Skirmish.Data.Utils;

namespace Skirmish.Battle.Ai;

/// <summary>
/// Raises the difficulty after a run of wins and lowers it after a run of losses. The state is not saved. The enemies' power
/// adapts separately, in <see cref="Data.Users.UserService.LoseLevel"/>.
/// </summary>
public sealed class AdaptiveAiService(AdaptiveAiConfig config, Func<(Level Level, int Index)> getCurrentLevel)
{
    private readonly AdaptiveAiData data = new(config.DefaultAiPathByComplexityType.ComplexityType);

    /// <summary>A level's own difficulty overrides the adaptive one.</summary>
    public AiComplexityType GetAiComplexityType() =>
        getCurrentLevel().Level.Complexity
        ?? (IsActive() ? data.AiComplexityType : config.DefaultAiPathByComplexityType.ComplexityType);

    public bool IsActive() => config.AfterLevel >= 1 && getCurrentLevel().Index >= config.AfterLevel;

    public void OnLevelCompleted(bool isWin)
    {
        HandleIsWin(isWin);
        CheckCurrentData();
    }

    public void HandleIsWin(bool isWin)
    {
        data.CurrentWinsInRowCount = isWin ? data.CurrentWinsInRowCount + 1 : 0;
        data.CurrentLosesInRowCount = isWin ? 0 : data.CurrentLosesInRowCount + 1;
    }

    public void CheckCurrentData()
    {
        var current = data.AiComplexityType;
        if (data.CurrentLosesInRowCount >= config.LosesToChange) ChangeComplexityType(current.Prev());
        if (data.CurrentWinsInRowCount >= config.WinsToChange) ChangeComplexityType(current.Next());
    }

    public void ChangeComplexityType(AiComplexityType type)
    {
        data.AiComplexityType = type;
        ComplexityTypeChanged();
    }

    public void ComplexityTypeChanged() => data.CurrentWinsInRowCount = data.CurrentLosesInRowCount = 0;
}

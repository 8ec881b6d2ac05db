namespace Skirmish.AutoBattle;

/// <summary>The state of the auto-battle mode.</summary>
public interface IAutoBattlerService
{
    /// <summary>Whether the player's units use their abilities by themselves.</summary>
    bool IsAutoUseAbility { get; }

    /// <summary>1 for double speed, otherwise 0.</summary>
    int TimeScaleState { get; }

    void SetTimeScaleState(int state);
    void SetAutoAbilityState(bool isEnable);
}

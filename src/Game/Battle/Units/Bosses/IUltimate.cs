namespace Skirmish.Battle.Units.Bosses;

/// <summary>A special attack, driven by <see cref="UltimatesBehaviour"/>.</summary>
public interface IUltimate
{
    bool IsStarted { get; }

    void Initialize();
    bool CanStart();
    bool IsFinished();
    void Start();
    void Exit();
}

using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Power;

/// <summary>Power that dies at 0. Emits the kill.</summary>
public interface IKilled : IPower, IObservable<KillData>, IDisposable
{
    bool IsAlive { get; }

    /// <summary>False once the squad has entered a building.</summary>
    bool CanTakeDamage { get; set; }
}

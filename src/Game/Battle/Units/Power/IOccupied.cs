using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

/// <summary>A building that can be captured. Emits the new owner.</summary>
public interface IOccupied : IObservable<Owner>
{
    bool CanPowerGrowth { get; }
    Owner Owner { get; }
    IPower Power { get; }
    Transform Transform { get; }

    /// <summary>Handles an arriving squad: a friendly one adds power, an enemy one attacks.</summary>
    void Capture(IInvader invader);
}

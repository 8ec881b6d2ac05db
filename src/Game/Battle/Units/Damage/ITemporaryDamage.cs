namespace Skirmish.Battle.Units.Damage;

/// Hurts again and again for a while. Times are in seconds.
public interface ITemporaryDamage : IDamage
{
    /// Between two blows; 0 for none at all.
    float Period { get; }
    float Time { get; }
    bool IsComplete { get; }

    /// What one blow does.
    IDamage GetDamage();
}

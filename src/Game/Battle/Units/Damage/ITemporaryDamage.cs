namespace Skirmish.Battle.Units.Damage;

/// <summary>Damage over time. Times are in seconds.</summary>
public interface ITemporaryDamage : IDamage
{
    /// <summary>The interval between ticks; 0 disables ticks.</summary>
    float Period { get; }
    float Time { get; }
    bool IsComplete { get; }

    /// <summary>Returns the damage of one tick.</summary>
    IDamage GetDamage();
}

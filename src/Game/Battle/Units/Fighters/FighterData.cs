using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Fighters;

/// <summary><c>AttackSpeed</c> is the time between two shots, in seconds. A null record means no such ability.</summary>
public readonly record struct FighterData(
    float StartDamageCoefficient,
    float AttackSpeed,
    DoubleStrike? DoubleStrike = null,
    CriticalStrike? CriticalStrike = null,
    BurningStrike? BurningStrike = null,
    FreezingStrike? FreezingStrike = null,
    MultiStrike? MultiStrike = null,
    ExplosiveStrike? ExplosiveStrike = null,
    Suppression? Suppression = null);

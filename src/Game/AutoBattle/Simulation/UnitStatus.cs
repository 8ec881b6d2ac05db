namespace Skirmish.AutoBattle.Simulation;

/// <summary>The states that change the look of a unit.</summary>
[Flags]
public enum UnitStatus
{
    None = 0,
    Freezing = 1,
    Burning = 2,
    ProtectionShield = 4,
    Stun = 8,
}

using Skirmish.Data;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Seconds left of the states that abilities show on a unit.</summary>
internal struct ViewEffectsComponent
{
    public static readonly UnitStatus[] AllStatuses =
        [UnitStatus.Freezing, UnitStatus.Burning, UnitStatus.ProtectionShield, UnitStatus.Stun];

    public float Freezing, Burning, ProtectionShield;

    /// <summary>The state after the last step.</summary>
    public UnitStatus Status;

    /// <summary>Returns the status that the view of an ability shows, or null for any other view.</summary>
    public static UnitStatus? GetStatus(AssetGuid view) => view switch
    {
        { High: 0, Low: 1 } => UnitStatus.Freezing,
        { High: 0, Low: 2 } => UnitStatus.Burning,
        { High: 0, Low: 3 } => UnitStatus.ProtectionShield,
        _ => null,
    };

    public void Extend(UnitStatus status, float seconds)
    {
        if (status == UnitStatus.Freezing) Freezing += seconds;
        else if (status == UnitStatus.Burning) Burning += seconds;
        else ProtectionShield += seconds;
    }
}

namespace Skirmish.AutoBattle.Simulation.Effects;

internal struct ViewEffectsComponent()
{
    public static readonly UnitStatus[] AllStatuses =
        [UnitStatus.Freezing, UnitStatus.Burning, UnitStatus.ProtectionShield, UnitStatus.Stun];

    /// <summary>Seconds left of the states that abilities show on a unit, by <see cref="ViewEffectComponent.EffectType"/>.</summary>
    public readonly float[] RemainingTimes = new float[Enum.GetValues<ViewEffectComponent.EffectType>().Length];

    /// <summary>The state after the last step.</summary>
    public UnitStatus Status;
}

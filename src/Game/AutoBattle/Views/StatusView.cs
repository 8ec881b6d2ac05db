using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views.Systems;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows what abilities leave on a unit: fire, ice, a shield or a stun.</summary>
public sealed class StatusView : Component
{
    /// <summary>Its look must be shared by all models of the unit.</summary>
    public Model body = null!;

    private StatusViewSystem[] systems = [];

    public void Render(UnitStatus status)
    {
        foreach (var system in systems) system.Run(status);
    }

    protected override void OnCreated() => systems =
    [
        new BurnEffectViewSystem(body.Look, Object), new FreezingEffectApplyViewSystem(body.Look, Object),
        new ProtectionShieldAbilityViewSystem(Object), new StatusViewSystem(UnitStatus.Stun, Object),
    ];
}

using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Turns the particle's emitter, which must be centred on +z, towards the drained target.</summary>
public sealed class VampirismAbilityView : BaseAbilityView<VampirismAbility>
{
    public override void Dispose()
    {
        ClearParticle();
        base.Dispose();
    }

    protected override void Initialize(VampirismAbility ability) => ability.Subscribe(Show).AddTo(Subscriptions);

    private void Show(IDamageable target)
    {
        var emitter = ShowParticle().Transform;
        emitter.Rotation = Rotations.LookAlong((target.Transform.Position - emitter.Position).SetY(0));
    }
}

public sealed class ReinforcementAbilityView : BaseAbilityView<ReinforcementAbility>
{
    protected override void Initialize(ReinforcementAbility ability) =>
        ability.Subscribe(_ => ShowParticle()).AddTo(Subscriptions);
}

/// <summary>Scales the particle, which must have a radius of 1, to the wave's radius.</summary>
public sealed class EnergyWaveAbilityView : BaseAbilityView<EnergyWaveAbility>
{
    protected override void Initialize(EnergyWaveAbility ability) =>
        ability.Subscribe(_ => AbilityTriggered(ability.Radius)).AddTo(Subscriptions);

    private void AbilityTriggered(float radius) =>
        ShowParticle(forceRestart: true).Transform.LocalScale = new Vector3(radius);
}

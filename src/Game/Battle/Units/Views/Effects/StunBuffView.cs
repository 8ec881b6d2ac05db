/*
 * Shows the buff's particle while the unit is stunned, following the states that the buff
 * publishes, and clears it on disposal.
 */
using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Views.Effects;

public sealed class StunBuffView : BaseBuffView<StunBuff>
{
    public override void Dispose()
    {
        ClearParticle();
        base.Dispose();
    }

    protected override void Initialize(StunBuff stun)
    {
        stun.Subscribe(OnStunStateChanged).AddTo(Subscriptions);
        // Shown at once, without waiting for a published state.
        OnStunStateChanged(true);
    }

    private void OnStunStateChanged(bool isStunned)
    {
        if (isStunned) ShowParticle();
        else ClearParticle();
    }
}

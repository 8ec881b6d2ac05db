namespace Skirmish.Framework.Ticking;

/// Starts over as soon as it has ended.
public sealed class LoopTickSequence : TickSequence
{
    public override void Tick(float deltaTime)
    {
        base.Tick(deltaTime);
        if (IsEnded) Reset();
    }
}

namespace Skirmish.Framework.Ticking;

/// <summary>A sequence that restarts when it ends.</summary>
public sealed class LoopTickSequence : TickSequence
{
    public override void Tick(float deltaTime)
    {
        base.Tick(deltaTime);
        if (IsEnded) Reset();
    }
}

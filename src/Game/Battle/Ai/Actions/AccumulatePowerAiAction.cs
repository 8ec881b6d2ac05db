/*
 * Reinforces one own building through the inherited TryAccumulate, then continues with the next
 * action even if no building took part.
 */
namespace Skirmish.Battle.Ai.Actions;

public sealed class AccumulatePowerAiAction : BaseAccumulatePowerAiAction
{
    public override string Key => "accumulate_power_action";

    public override Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token)
    {
        TryAccumulate(data);
        return Continue(nextAction);
    }
}

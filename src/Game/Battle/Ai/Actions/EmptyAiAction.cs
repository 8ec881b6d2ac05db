/*
 * Ends the cycle at once, as it has no next action to return.
 */
namespace Skirmish.Battle.Ai.Actions;

public sealed class EmptyAiAction : BaseAiAction
{
    public override string Key => "empty_action";

    public override Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token) => EndCycle();
}

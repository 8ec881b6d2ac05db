namespace Skirmish.Battle.Ai.Actions;

/// <summary>Sends nothing, so that the buildings keep their power.</summary>
public sealed class DefenseAiAction : BaseNextAiAction
{
    public override string Key => "defense_action";

    public override Task<BaseAiAction?> Invoke(AiActionData data, CancellationToken token) => Continue(nextAction);
}

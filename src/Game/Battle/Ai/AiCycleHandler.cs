using System.Reactive.Disposables;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Ai;

/// <summary>
/// The computer opponent of one owner. From construction until disposal it runs the level's scripted actions, the start action,
/// and then the main action in a loop.
/// </summary>
public sealed class AiCycleHandler : IDisposable
{
    private readonly CancellationDisposable cancellationDisposable = new();
    private readonly AiActionData data;

    public AiCycleHandler(AiSettings aiSettings, OwnersObserver ownersObserver, MapBehaviour map, Pathfinding pathfinding,
        IEnumerable<BaseAiAction?> individualActions, Owner owner, AiHandlerDebugger aiHandlerDebugger)
    {
        var neutralOwner = new Owner(PlayersSettings.Current.NeutralId);
        data = new AiActionData(
            owner, neutralOwner, ownersObserver, pathfinding, map, aiHandlerDebugger, cancellationDisposable.Token);
        Process(aiSettings, individualActions).Forget();
    }

    public void Dispose() => cancellationDisposable.Dispose();

    private async Task Process(AiSettings aiSettings, IEnumerable<BaseAiAction?> startActions)
    {
        foreach (var action in startActions) await ProcessAction(action);
        await ProcessAction(aiSettings.StartAction);
        while (aiSettings.Action != null && !cancellationDisposable.IsDisposed)
        {
            await ProcessAction(aiSettings.Action);
            // A cycle without a wait of its own would otherwise repeat forever in one frame.
            await GameTime.NextFrame(data.Token);
        }
    }

    private async Task ProcessAction(BaseAiAction? action)
    {
        while (action != null && !cancellationDisposable.IsDisposed) action = await action.Invoke(data, data.Token);
    }
}

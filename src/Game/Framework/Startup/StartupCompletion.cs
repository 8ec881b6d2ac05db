namespace Skirmish.Framework.Startup;

/// <summary>Completed when all services have started, shortly before the player can do anything.</summary>
public sealed class StartupCompletion
{
    private readonly TaskCompletionSource completion = new();

    public Task Task => completion.Task.ForAwaiter();

    public void Complete() => completion.TrySetResult();
}

namespace Skirmish.Framework.Startup;

/// Starts the game: first the steps one by one, then all initializers.
public sealed class ContainerInitializable(
    IEnumerable<IInitializable> initializables,
    IEnumerable<IBeforeInitializableAsync> beforeInitializable,
    StartupCancellationToken startupCancellationToken)
{
    public async Task Start()
    {
        foreach (var step in beforeInitializable)
        {
            if (startupCancellationToken.IsDisposed) return;
            await step.Initialize();
        }
        foreach (var initializable in initializables) initializable.Initialize();
    }
}

namespace Skirmish.Framework.Startup;

/// <summary>
/// Runs the start-up sequence: each <see cref="IBeforeInitializableAsync"/> in order, then every <see cref="IInitializable"/>.
/// </summary>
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

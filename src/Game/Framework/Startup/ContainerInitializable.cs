using Skirmish.Framework.Container;

namespace Skirmish.Framework.Startup;

/// <summary>
/// Runs the start-up sequence: each <see cref="IBeforeInitializableAsync"/> in order, then every <see cref="IInitializable"/> of
/// its own scope.
/// </summary>
public sealed class ContainerInitializable(
    IAppResolver resolver,
    IEnumerable<IBeforeInitializableAsync> beforeInitializable,
    StartupCancellationToken startupCancellationToken)
{
    private readonly IInitializable[] initializables = [.. resolver.ResolveOwn<IInitializable>()];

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

using Skirmish.Framework.Container;

namespace Skirmish.Framework.Startup;

/// <summary>
/// Runs the start-up sequence of its own scope: each <see cref="IBeforeInitializableAsync"/> in order, then every
/// <see cref="IInitializable"/>.
/// </summary>
public sealed class ContainerInitializable(IAppResolver resolver, StartupCancellationToken startupCancellationToken)
{
    private readonly IInitializable[] initializables = [.. resolver.ResolveOwn<IInitializable>()];
    private readonly IBeforeInitializableAsync[] beforeInitializable = [.. resolver.ResolveOwn<IBeforeInitializableAsync>()];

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

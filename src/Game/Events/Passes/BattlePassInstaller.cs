/*
 * Registers the battle pass services in the app container and has the owned-columns repository
 * initialized at startup.
 */
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Events.Passes;

public static class BattlePassInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<BattlePassService>().As<IBattlePassService, IDisposable>();
        container.Register<BattlePassesAvailableColumnsRepository>().As<IBattlePassesAvailableColumnsRepository>();
        container.Register<RepositoryInitializer>().As<IInitializable>();
        container.Register<LastChanceBattlePassContainer>();
        container.Register<BattlePassDebugMediator>();
    }

    /// <summary>
    /// The repository is registered only under its own interface, so this adapter exposes its
    /// Initialize call to startup as an IInitializable.
    /// </summary>
    private sealed class RepositoryInitializer(IBattlePassesAvailableColumnsRepository repository) : IInitializable
    {
        public void Initialize() => repository.Initialize();
    }
}

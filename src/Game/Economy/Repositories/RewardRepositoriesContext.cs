/*
 * Ties the injected repositories to the service by giving ProcessorsContext the service's Register
 * and Unregister as its pair of actions.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.Economy.Repositories;

public interface IRewardRepositoriesContext : IDisposable;

public sealed class RewardRepositoriesContext(IRewardRepositoriesService service, IEnumerable<IRewardRepository> repositories)
    : ProcessorsContext<IRewardRepository>(repositories, service.Register, service.Unregister), IRewardRepositoriesContext;

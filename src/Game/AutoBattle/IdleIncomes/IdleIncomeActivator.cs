/*
 * Checks the waiting incomes again on each non-null user that db.User emits, and starts those
 * whose conditions hold. The enabledStates cache spares running incomes further checks, so it has
 * to follow any change made elsewhere, which is why a reset needs DisableIncome.
 */
using Skirmish.Data;
using Skirmish.Framework.Startup;

namespace Skirmish.AutoBattle.IdleIncomes;

public interface IIdleIncomeActivatorDebug
{
    /// <summary>Lets an income that was reset start again.</summary>
    void DisableIncome(string id);
}

/// <summary>Starts each income as soon as its conditions hold.</summary>
public sealed class IdleIncomeActivator(IIdleIncomeService incomes, Db db)
    : IInitializable, IIdleIncomeActivatorDebug, IDisposable
{
    private readonly Dictionary<string, bool> enabledStates = [];
    private IDisposable? subscription;

    public void Initialize()
    {
        foreach (var income in incomes.GetAll()) enabledStates[income.Id] = income.IsEnabled;
        subscription = db.User.Where(user => user != null).Subscribe(_ => StartIncomes());
    }

    public void DisableIncome(string id)
    {
        if (enabledStates.ContainsKey(id)) enabledStates[id] = false;
    }

    public void Dispose() => subscription?.Dispose();

    private void StartIncomes()
    {
        foreach (var income in incomes.GetAll())
        {
            // An id missing from the cache counts as not started, so an income registered after
            // Initialize is still picked up.
            if (enabledStates.GetValueOrDefault(income.Id) || !income.CanStart()) continue;
            income.TryStart();
            enabledStates[income.Id] = income.IsEnabled;
        }
    }
}

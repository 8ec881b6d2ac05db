namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>The idle incomes by id.</summary>
public interface IIdleIncomeService
{
    /// <summary>The ids of the started incomes.</summary>
    IEnumerable<string> Enabled { get; }

    /// <summary>Throws if the id was never registered.</summary>
    IIdleIncomeProcessor Get(string id);

    /// <summary>Replaces an earlier income with the same id.</summary>
    void Register(IIdleIncomeProcessor processor);

    void Unregister(IIdleIncomeProcessor processor);
    IReadOnlyCollection<IIdleIncomeProcessor> GetAll();
}

public interface IIdleIncomeServiceDebug
{
    IEnumerable<IIdleIncomeProcessorDebug> GetAll();
}

/*
 * Keeps the incomes in memory by id and offers the same objects through a second interface for
 * debugging. An income must be registered before Get.
 */
namespace Skirmish.AutoBattle.IdleIncomes;

public sealed class IdleIncomeService : IIdleIncomeService, IIdleIncomeServiceDebug
{
    private readonly Dictionary<string, IIdleIncomeProcessor> processors = [];

    public IEnumerable<string> Enabled => processors.Values.Where(income => income.IsEnabled).Select(income => income.Id);

    public IIdleIncomeProcessor Get(string id) => processors[id];

    public void Register(IIdleIncomeProcessor processor) => processors[processor.Id] = processor;

    /// <summary>
    /// Removes by id, whichever object is registered under it.
    /// </summary>
    public void Unregister(IIdleIncomeProcessor processor) => processors.Remove(processor.Id);

    /// <summary>
    /// A live view, not a copy, so registering a new id while enumerating it breaks the loop.
    /// </summary>
    public IReadOnlyCollection<IIdleIncomeProcessor> GetAll() => processors.Values;

    IEnumerable<IIdleIncomeProcessorDebug> IIdleIncomeServiceDebug.GetAll() =>
        processors.Values.OfType<IIdleIncomeProcessorDebug>();
}

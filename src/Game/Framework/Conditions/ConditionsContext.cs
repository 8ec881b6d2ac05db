namespace Skirmish.Framework.Conditions;

public sealed class ConditionsContext : IConditionsContext
{
    private readonly IConditionProcessor[] processors;
    private readonly IConditionsService conditionsService;

    public ConditionsContext(IEnumerable<IConditionProcessor> processors, IConditionsService conditionsService)
    {
        this.processors = [.. processors];
        this.conditionsService = conditionsService;
        foreach (var processor in this.processors) conditionsService.Register(processor);
    }

    public void Dispose()
    {
        foreach (var processor in processors) conditionsService.Unregister(processor);
    }
}

/*
 * Lets something happen once by making the check itself use up the permission, so a caller must
 * not check merely to look.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True at its first check only: once per run, or once ever if it has a <see cref="PersistentId"/>.</summary>
public sealed class CanTriggerOnceCondition : ICondition
{
    public string Key => "once";
    [JsonProperty("persistentId")] public string? PersistentId { get; init; }
}

public sealed class CanTriggerOnceConditionProcessor(IRepositoryService rootRepository)
    : IConditionProcessor<CanTriggerOnceCondition>
{
    /// <summary>
    /// Compares by reference, as the condition class defines no equality: two separate conditions
    /// without an id each pass once.
    /// </summary>
    private readonly HashSet<CanTriggerOnceCondition> conditions = [];

    private readonly IRepositoryService repositoryService =
        rootRepository.Inner("common_data").Inner("conditions").Inner("canTriggerOnce").Build();

    public bool Check(CanTriggerOnceCondition condition)
    {
        if (condition.PersistentId is { Length: > 0 } id)
        {
            if (repositoryService.Load<bool>(id)) return false;
            // Saved before the result is returned, so the id stays used even if the caller then
            // does nothing.
            repositoryService.Save(id, true);
        }
        return conditions.Add(condition);
    }
}

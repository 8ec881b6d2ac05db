using Newtonsoft.Json;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities.Conditions;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True if the player has bought that store product, or any product if <see cref="InAppId"/> is null.</summary>
public sealed class HasInappCondition(string? inAppId) : ICondition, IUserConditionUpdater
{
    public string Key => "has_bought_inapp";
    [JsonProperty("inAppId")] public string? InAppId { get; } = inAppId;
}

public sealed class HasInappConditionProcessor(IInAppStorage inAppStorage) : IConditionProcessor<HasInappCondition>
{
    public bool Check(HasInappCondition condition) =>
        inAppStorage.Transactions.Any(transaction => condition.InAppId == null || transaction.ProductId == condition.InAppId);
}

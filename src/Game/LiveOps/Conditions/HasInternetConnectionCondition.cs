using Skirmish.Backend.Services;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Conditions;

/// <summary>The result of the last connectivity probe; checking it starts no new probe.</summary>
public sealed class HasInternetConnectionCondition : ICondition<HasInternetConnectionCondition>
{
    public string Key => "has_internet_connection";
}

public sealed class HasInternetConnectionConditionProcessor(IInternetReachabilityService internetReachabilityService)
    : IConditionProcessor<HasInternetConnectionCondition>
{
    public bool Check(HasInternetConnectionCondition condition) => internetReachabilityService.IsInternetReachable;
}

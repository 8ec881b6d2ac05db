/*
 * Collects target modifiers in one list across chained calls, taking level bonuses from the
 * account level service.
 */
using Skirmish.Data.Profiles;

namespace Skirmish.Data.Modifiers;

public sealed class TargetModifiersBuilder(IAccountLevelService accountLevelService) : ITargetModifiersBuilder
{
    private readonly List<ITargetModifier> targetModifiers = [];

    public ITargetModifiersBuilder AddAccountLevelModifiers(int accountLevel)
    {
        if (accountLevelService.TryGetTargetModifiers(accountLevel, out var modifiers)) targetModifiers.AddRange(modifiers);
        return this;
    }

    /// <summary>
    /// This is the live list, so later Add calls change it.
    /// </summary>
    public IEnumerable<ITargetModifier> GetResult() => targetModifiers;
}

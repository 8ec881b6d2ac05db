/*
 * Picks a profile config by checking conditions in entry order.
 */
using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Profiles;

public sealed class ProfileConfigResolver(IConditionsService conditionsService) : IProfileConfigResolver
{
    public GameProfileConfig Resolve(IEnumerable<GameProfileCollectionConfig.WithCondition>? collection)
    {
        // Null and empty collections throw because there would be no first entry to fall back on.
        var entries = collection?.ToArray() ?? throw new ArgumentException("Profile config collection can not be null.");
        if (entries.Length == 0) throw new ArgumentException("Profile config collection can not be empty.");
        // A null condition is skipped without asking the conditions service.
        var match = Array.Find(entries, entry => entry.Condition != null && conditionsService.Check(entry.Condition));
        return (match ?? entries[0]).ProfileConfig;
    }
}

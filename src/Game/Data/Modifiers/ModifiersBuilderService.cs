/*
 * Creates a new builder on each call, so callers do not share collected modifiers.
 */
using Skirmish.Data.Profiles;

namespace Skirmish.Data.Modifiers;

public sealed class ModifiersBuilderService(IAccountLevelService accountLevelService) : IModifiersBuilderService
{
    public ITargetModifiersBuilder GetBuilder() => new TargetModifiersBuilder(accountLevelService);
}

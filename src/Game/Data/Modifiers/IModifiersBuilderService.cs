/*
 * Hands out builders that collect target modifiers through chained calls ending in GetResult.
 */
namespace Skirmish.Data.Modifiers;

public interface IModifiersBuilderService
{
    ITargetModifiersBuilder GetBuilder();
}

public interface ITargetModifiersBuilder
{
    ITargetModifiersBuilder AddAccountLevelModifiers(int accountLevel);
    IEnumerable<ITargetModifier> GetResult();
}

/*
 * Names both sides when a building changes hands; LevelBehaviour republishes it.
 */
namespace Skirmish.Battle.Map;

public interface IOwnerChangedEventData
{
    string NewOwnerId { get; }
    string PreviousOwnerId { get; }
}

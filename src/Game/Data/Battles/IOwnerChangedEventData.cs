/*
 * Gives handlers both owner ids without tying them to one event type.
 */
namespace Skirmish.Data.Battles;

public interface IOwnerChangedEventData
{
    string NewOwnerId { get; }
    string PreviousOwnerId { get; }
}

/*
 * Carries the owner ids before and after a change of ownership.
 */
namespace Skirmish.Data;

public interface IOwnerChangedEventData
{
    string NewOwnerId { get; }
    string PreviousOwnerId { get; }
}

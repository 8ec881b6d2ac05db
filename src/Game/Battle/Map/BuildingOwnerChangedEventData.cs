namespace Skirmish.Battle.Map;

/// A building was taken. Quests compare its types by their names.
public sealed record BuildingOwnerChangedEventData(
    string NewOwnerId, string PreviousOwnerId, string BuildingType, string BuildingUnitType) : IOwnerChangedEventData;

namespace Skirmish.Data.Battles;

/// <summary>Published when a building is captured. The types are enum names, which quests compare as strings.</summary>
public sealed record BuildingOwnerChangedEventData(
    string NewOwnerId, string PreviousOwnerId, string BuildingType, string BuildingUnitType) : IOwnerChangedEventData;

namespace Skirmish.Events.Quests;

public readonly record struct QuestComplete;

public readonly record struct QuestClaimed;

/// <summary>Published by the developer tools to complete every quest with this id.</summary>
public readonly record struct DebugCompleteQuestData(string QuestId);

/// <summary>A quest of a list was completed.</summary>
public readonly record struct QuestStateChangedData(string QuestId);

public readonly record struct QuestFacadeCycleEndedEventData(string FacadeId);

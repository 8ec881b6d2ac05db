/*
 * Carries quest completions and claims in two stages: an event emits the first two records, and
 * the service re-emits them as the last two with the event's id added.
 */
using Skirmish.Events.Quests;

namespace Skirmish.Events.Supplies;

public readonly record struct FrontLineSuppliesQuestCompleted(Quest Quest);

public readonly record struct FrontLineSuppliesQuestClaimed(Quest Quest);

public readonly record struct CompleteFrontLineSuppliesQuest(Quest Quest, string FrontLineSuppliesId);

public readonly record struct ClaimFrontLineSuppliesQuest(Quest Quest, string FrontLineSuppliesId);

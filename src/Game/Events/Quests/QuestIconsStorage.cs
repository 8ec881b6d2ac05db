/*
 * Gives quest icons a storage type of their own.
 */
using Skirmish.Storage.Locators;

namespace Skirmish.Events.Quests;

public interface IQuestIconsStorage : IStorage<Sprite>;

public sealed class QuestIconsStorage() : IconsStorage("QuestIcons"), IQuestIconsStorage;

/*
 * Loads battle pass sprites from the "BpIconsAtlas" atlas, through the inherited icon storage.
 */
using Skirmish.Storage.Locators;

namespace Skirmish.Events.Passes;

public interface IBattlePassIconStorage : IStorage<Sprite>;

public sealed class BattlePassIconStorage() : IconsStorage("BpIconsAtlas"), IBattlePassIconStorage;

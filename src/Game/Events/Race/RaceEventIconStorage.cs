/*
 * Serves the race's sprites from the RaceEventIconsAtlas atlas through IconsStorage.
 */
using Skirmish.Storage.Locators;

namespace Skirmish.Events.Race;

public interface IRaceEventIconStorage : IStorage<Sprite>;

public sealed class RaceEventIconStorage() : IconsStorage("RaceEventIconsAtlas"), IRaceEventIconStorage;

using Skirmish.Storage.Locators;

namespace Skirmish.Data.Profiles;

/// <summary>The avatars by id. An empty id gives the default avatar; an unknown id throws.</summary>
public interface IProfileIconsStorage : IStorage<ProfileIconData>
{
    Task Preload();
    IEnumerable<ProfileIconData> GetAll();

    /// <summary>Returns the default avatar for an id that this version of the game does not have.</summary>
    ProfileIconData GetOrDefault(string? id);
}

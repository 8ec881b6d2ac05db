using Skirmish.Storage.Locators;

namespace Skirmish.Data.Profiles;

/// <summary>The avatars by id. An empty id gives the default avatar; an unknown id throws.</summary>
public interface IProfileIconsStorage : IStorage<ProfileIconData>
{
    Task Preload();
    IEnumerable<ProfileIconData> GetAll();
}

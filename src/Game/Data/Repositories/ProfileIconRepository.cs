/*
 * Loads and saves the record of shown icons under a key that ProfileManager defines, so both must
 * agree on it.
 */
using Skirmish.Data.Profiles;
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Repositories;

public sealed class ProfileIconRepository(IRepositoryService repositoryService)
{
    public IconsShownData? IconsShownData
    {
        get => repositoryService.Load<IconsShownData>(ProfileManager.USER_ICONS_REPOSITORY_KEY);
        set => repositoryService.Save(ProfileManager.USER_ICONS_REPOSITORY_KEY, value);
    }
}

/*
 * Keeps the icon id and nickname under their own keys, directly in the repository service rather
 * than in an inner repository. Both can be null, so callers must handle that.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Repositories;

public interface IProfileRepository
{
    string? IconId { get; set; }
    string? Nickname { get; set; }
}

public sealed class UserProfileRepository(IRepositoryService repositoryService) : IProfileRepository
{
    public string? IconId
    {
        get => repositoryService.Load<string>("iconId");
        set => repositoryService.Save("iconId", value);
    }

    public string? Nickname
    {
        get => repositoryService.Load<string>("nickname");
        set => repositoryService.Save("nickname", value);
    }
}

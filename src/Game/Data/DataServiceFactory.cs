using Skirmish.Data.Debugging;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Data;

/// <summary>
/// The data services, for code without access to the container. All but the content are null until startup sets them.
/// </summary>
public static class DataServiceFactory
{
    private static readonly HostLocal<IDataContentService?> contentService = new(() => null);
    private static readonly HostLocal<IUserService> userService = new(() => null!);
    private static readonly HostLocal<IUnitUpgradeService> unitUpgradeService = new(() => null!);
    private static readonly HostLocal<IDebugRepository> debugRepository = new(() => null!);

    public static IDataContentService ContentService
    {
        get => contentService.Value ??= new DataContentService();
        internal set => contentService.Value = value;
    }

    public static IUserService UserService
    {
        get => userService.Value;
        internal set => userService.Value = value;
    }

    public static IUnitUpgradeService UnitUpgradeService
    {
        get => unitUpgradeService.Value;
        internal set => unitUpgradeService.Value = value;
    }

    public static IDebugRepository DebugRepository
    {
        get => debugRepository.Value;
        internal set => debugRepository.Value = value;
    }

    /// <summary>Clears all services except <see cref="DebugRepository"/>.</summary>
    public static void Dispose() => (ContentService, UserService, UnitUpgradeService) = (null!, null!, null!);
}

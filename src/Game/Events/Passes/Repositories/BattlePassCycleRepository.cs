/*
 * Keeps two flags of one pass turn, each under its own key in the scope passed in, and lets Clear
 * put both back to their starting values.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassCycleRepository : IBattlePassRepository
{
    /// <summary>True until the welcome screen of this turn has been shown.</summary>
    bool LoadIsFirstLaunch();

    void SaveIsFirstLaunch(bool value);
    bool LoadIsInfoPopupWasOpened();
    void SaveIsInfoPopupWasOpened(bool value);
}

public sealed class BattlePassCycleRepository(IRepositoryService scope) : IBattlePassCycleRepository
{
    private const string FirstLaunchKey = "is_first_launch_key", InfoPopupOpenedKey = "is_info_popup_opened";

    public bool LoadIsFirstLaunch() => scope.Load<bool>(FirstLaunchKey);

    public void SaveIsFirstLaunch(bool value) => scope.Save(FirstLaunchKey, value);

    public bool LoadIsInfoPopupWasOpened() => scope.Load<bool>(InfoPopupOpenedKey);

    public void SaveIsInfoPopupWasOpened(bool value) => scope.Save(InfoPopupOpenedKey, value);

    /// <summary>
    /// Writes the starting values instead of removing the records. The constructor stores nothing,
    /// so a new scope holds these flags only after a Clear or a save.
    /// </summary>
    public void Clear()
    {
        SaveIsFirstLaunch(true);
        SaveIsInfoPopupWasOpened(false);
    }
}

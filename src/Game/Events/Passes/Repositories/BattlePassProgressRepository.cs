/*
 * Stores two separate progress records of one pass, the normal and the renewable one, each under
 * its own key in the same scope. The constructor fills in missing records, a save replaces the
 * whole record, and Clear stores null, which the loads turn into a fresh record.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassProgressRepository : IBattlePassRepository
{
    BattlePassProgress LoadProgress();
    void SaveProgress(BattlePassProgress progress);
    BattlePassProgress LoadRenewableProgress();
    void SaveRenewableProgress(BattlePassProgress progress);
}

public sealed class BattlePassProgressRepository : IBattlePassProgressRepository
{
    // Existing saves depend on the misspelt key.
    private const string ProgressKey = "progress", RenewableProgressKey = "renewalbe_progress";

    private readonly IRepositoryService scope;

    public BattlePassProgressRepository(IRepositoryService scope)
    {
        this.scope = scope;
        // Null means that nothing is stored or that Clear ran, so existing progress is not
        // overwritten.
        if (scope.Load<BattlePassProgress>(ProgressKey) == null) SaveProgress(new());
        if (scope.Load<BattlePassProgress>(RenewableProgressKey) == null) SaveRenewableProgress(new());
    }

    public BattlePassProgress LoadProgress() => scope.Load<BattlePassProgress>(ProgressKey) ?? new();

    public void SaveProgress(BattlePassProgress progress) => scope.Save(ProgressKey, progress);

    public BattlePassProgress LoadRenewableProgress() => scope.Load<BattlePassProgress>(RenewableProgressKey) ?? new();

    public void SaveRenewableProgress(BattlePassProgress progress) => scope.Save(RenewableProgressKey, progress);

    /// <summary>
    /// The instance stays usable afterwards: both loads return level 0 with 0 points until the next
    /// save.
    /// </summary>
    public void Clear()
    {
        scope.Save<BattlePassProgress?>(ProgressKey, null);
        scope.Save<BattlePassProgress?>(RenewableProgressKey, null);
    }
}

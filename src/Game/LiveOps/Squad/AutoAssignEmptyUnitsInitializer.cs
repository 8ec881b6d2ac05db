/*
 * Initialize reads the tutorial settings and, if they enable it, subscribes to the user property
 * through AssignUnitsObserver. The unit ids that this emits go to AssignUnits, which puts them to
 * use one by one until Dispose ends the subscription.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.LiveOps.Squad;

/// <summary>Fills empty squad slots with owned units if the tutorial settings ask for it.</summary>
public sealed class AutoAssignEmptyUnitsInitializer(
    IConfigDataService configService, IUserService userService, IDataContentService contentService)
    : IInitializable, IDisposable
{
    private readonly SerialDisposable disposable = new();

    public void Initialize()
    {
        // Ends the subscription of an earlier Initialize, also when the settings have since turned
        // the feature off.
        disposable.Disposable = null;
        if (configService.GetOrDefault<TutorialSettings>(TUTORIAL_SETTINGS) is not { IsAutoAssignEmptyUnits: true }) return;
        var units = contentService.GetUnits().ToDictionary(unit => unit.Id);
        disposable.Disposable = new AssignUnitsObserver(Db.Instance.User, units).Subscribe(AssignUnits);
    }

    public void Dispose() => disposable.Dispose();

    private void AssignUnits(IEnumerable<string> units)
    {
        // The ids come from a lazy iterator, which reads the squad again for each unit type,
        // between the assignments.
        foreach (var id in units)
        {
            userService.TryUseUnit(id);
            Db.Instance.SyncUser();
        }
    }
}

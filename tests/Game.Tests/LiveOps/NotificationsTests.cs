/*
 * Checks that a completed TempNotification ignores later changes and that a new instance over the
 * same repository stays off.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.LiveOps.Notifications;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class NotificationsTests : GameTest
{
    [Fact]
    public void Completed_notification_stays_off_in_later_runs()
    {
        var repository = new MemoryRepositoryService();
        var changed = new Subject<bool>();
        var completed = new Subject<Unit>();
        var values = new List<bool>();
        Create().ChangeObservable.Subscribe(values.Add);
        changed.OnNext(false);
        completed.OnNext(Unit.Default);
        changed.OnNext(true);

        Assert.Equal([true, false], values);
        // The new instance's own check returns true, so false can only come from the completion
        // kept in the repository.
        Assert.False(Create().Value);

        TempNotification Create() => new("sign_in", () => true, changed, completed, repository);
    }
}

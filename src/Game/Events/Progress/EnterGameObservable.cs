/*
 * Counts days of play by comparing today's date with the last counted day in the repository. The
 * check repeats while subscribed, so a date change during play is noticed too.
 */
using System.Reactive.Disposables;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Progress;

/// <summary>One step per calendar day on which the game runs. The first check is in the frame after subscribing.</summary>
public sealed class EnterGameObservable(IDailyQuestRepository repository, IDatetimeService datetimeService)
    : ProgressObservable("Progress.EnterGame")
{
    /// <summary>
    /// A copy of the stored day, so that the repeated checks need not read the storage.
    /// </summary>
    private DateTime lastEnterDate;

    protected override IObservable<int> CreateSteps() => Observable.Create<int>(observer =>
    {
        lastEnterDate = repository.LastEnterTimestamp.FromTimestamp().Date;
        return new CompositeDisposable(Frames.Every.Take(1).Subscribe(Tick), RealTime.Every(1).Subscribe(Tick));

        void Tick(long tick)
        {
            var today = datetimeService.Now.Date;
            // Normally only a later date counts. If the stored day is reported as far ahead, today
            // counts and replaces it; otherwise a wrong future date would block counting until it
            // is reached.
            if (today <= lastEnterDate && !lastEnterDate.ToTimestamp().IsFarAhead(today.ToTimestamp())) return;
            observer.OnNext(1);
            repository.LastEnterTimestamp = today.ToTimestamp();
            lastEnterDate = today;
        }
    });

    protected override string DescribeStep(int step) => "EnterGame";
}

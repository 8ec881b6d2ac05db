using System.Reactive.Subjects;
using Skirmish.Framework.Collections;

namespace Skirmish.Events.Supplies;

/// <summary>
/// Forwards the service's claims from the frame in which the service exists. Progress sources need this stream before then,
/// because the service's own quests are built from them.
/// </summary>
public sealed class FrontLineSuppliesQuestClaimObserver : IObservable<ClaimFrontLineSuppliesQuest>
{
    private readonly Subject<ClaimFrontLineSuppliesQuest> claims = new();

    public FrontLineSuppliesQuestClaimObserver(WeakReference<IFrontLineSuppliesService> service) =>
        Frames.Every.Select(_ => service.Get()).OfType<IFrontLineSuppliesService>().Take(1)
            .Subscribe(target => target.Subscribe(claims));

    public IDisposable Subscribe(IObserver<ClaimFrontLineSuppliesQuest> observer) => claims.Subscribe(observer);
}

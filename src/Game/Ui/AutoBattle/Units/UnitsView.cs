/*
 * Collects the cards of a list and hands them back on disposal: each card is disposed first and
 * then emitted as Clean, so that a subscriber can take it back.
 */
using System.Reactive.Subjects;

namespace Skirmish.Ui.AutoBattle.Units;

public sealed class UnitsView : Component, IUnitsView
{
    public Component prefab = null!;
    public Control container = null!;

    private readonly List<IUnitView> views = [];
    private readonly Subject<IUnitsView.Clean> clean = new();

    public Component Prefab => prefab;
    public Transform Container => container.Transform;
    public IReadOnlyList<IUnitView> Views => views;

    public void AddView(IUnitView view) => views.Add(view);

    public IDisposable Subscribe(IObserver<IUnitsView.Clean> observer) => clean.Subscribe(observer);

    public void Dispose()
    {
        // A subscriber must not call AddView from here, because changing the list during the loop
        // throws.
        foreach (var view in views)
        {
            view.Dispose();
            clean.OnNext(new IUnitsView.Clean(view));
        }
        views.Clear();
    }
}

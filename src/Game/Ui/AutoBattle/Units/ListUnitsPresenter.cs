namespace Skirmish.Ui.AutoBattle.Units;

public interface ISorting<T>
{
    IEnumerable<T> Sort(IEnumerable<T> source);
}

public sealed class DefaultSorting<T> : ISorting<T>
{
    public IEnumerable<T> Sort(IEnumerable<T> source) => source;
}

/// <summary>Fills a list with one card per unit, and returns the cards when it is disposed.</summary>
public sealed class ListUnitsPresenter(IUnitViewFactory factory, IReadOnlyList<string> units, ISorting<string>? sorting = null)
    : IDisposable
{
    private readonly ISorting<string> sorting = sorting ?? new DefaultSorting<string>();
    private IUnitsView? unitsView;

    public void Initialize(IUnitsView view)
    {
        unitsView = view;
        foreach (var id in sorting.Sort(units)) view.AddView(factory.Create(id, view.Container));
    }

    public void Dispose()
    {
        if (unitsView == null) return;
        foreach (var view in unitsView.Views) factory.Return(view);
        unitsView.Dispose();
    }
}

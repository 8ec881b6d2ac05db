namespace Skirmish.Framework.Presenters;

/// <summary>The arguments of <see cref="IPresenter.Show"/>.</summary>
public interface IPresenterData;

/// <summary>Binds a view to its logic on each <see cref="Show"/>; disposing unbinds it.</summary>
public interface IPresenter : IDisposable
{
    Task Show(IPresenterData data);
}

public interface IPresenter<TData> : IPresenter where TData : IPresenterData
{
    Task IPresenter.Show(IPresenterData data) =>
        data is TData typed ? Show(typed) : throw new Exception("Data is not of type TData");

    Task Show(TData data);
}

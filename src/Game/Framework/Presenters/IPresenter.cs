namespace Skirmish.Framework.Presenters;

/// What a presenter is shown with.
public interface IPresenterData;

/// Binds a view to its logic whenever it is shown, until it is disposed.
public interface IPresenter : IDisposable
{
    Task Show(IPresenterData data);
}

public interface IPresenter<TData> : IPresenter where TData : IPresenterData
{
    Task IPresenter.Show(IPresenterData data) =>
        data is TData known ? Show(known) : throw new Exception("Data is not of type TData");

    Task Show(TData data);
}

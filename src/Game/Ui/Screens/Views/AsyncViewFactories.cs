/*
 * Creates views whose templates are loaded by path when they are needed. RenderViewFactoryAsync
 * wraps another factory, such as AssetLoadViewFactory, and renders the data once the view exists,
 * so a caller awaits one finished view.
 */
namespace Skirmish.Ui.Screens.Views;

public interface IViewFactoryAsync<in TData, TView>
{
    Task<TView> Create(TData data, Transform parent, Vector3 position, Quaternion rotation);
}

/// <summary>View data that names the template of its view.</summary>
public interface IAssetPathProperty
{
    string Path { get; }
}

public sealed class AssetLoadViewFactory<TData, TView> : IViewFactoryAsync<TData, TView>
    where TData : IAssetPathProperty where TView : Component
{
    public async Task<TView> Create(TData data, Transform parent, Vector3 position, Quaternion rotation)
    {
        // The handle is disposed when the method ends, after the copy has been made from the
        // template.
        using var template = await Host.Current.Assets.Load<SceneObject>(data.Path);
        // A template without the component fails here, before anything is added to the parent.
        var view = template.Value.GetComponent<TView>() ?? throw new ArgumentException(
            $"Not found component with type: {typeof(TView)} on object with path: {data.Path}");
        return view.Instantiate(parent.Object).Placed(position, rotation);
    }
}

public sealed class RenderViewFactoryAsync<TData, TView>(IViewFactoryAsync<TData, TView> parentFactory)
    : IViewFactoryAsync<TData, TView> where TView : IViewRender<TData>
{
    public async Task<TView> Create(TData data, Transform parent, Vector3 position, Quaternion rotation)
    {
        var view = await parentFactory.Create(data, parent, position, rotation);
        view.Render(data);
        return view;
    }
}

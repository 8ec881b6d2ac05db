namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>A reference by key to a template whose root has a <typeparamref name="TComponent"/>.</summary>
public class ComponentReference<TComponent>(string guid) where TComponent : class
{
    private Task<AssetHandle<SceneObject>>? load;

    /// <summary>Whether the template is loading or loaded.</summary>
    public bool IsValid => load is { IsFaulted: false };

    public SceneObject? Asset => load is { IsCompletedSuccessfully: true } ? load.Result.Value : null;

    public Task<TComponent?> LoadAssetAsync() => LoadAssetAsyncTask<TComponent>();

    /// <summary>Calls share one load; a failed load is tried again. Yields null if the template lacks the component.</summary>
    public async Task<T?> LoadAssetAsyncTask<T>() where T : class
    {
        if (!IsValid) load = Host.Current.Assets.Load<SceneObject>(guid);
        return (await load!.ForAwaiter()).Value.GetComponent<T>();
    }

    public Task<TComponent?> TryToLoadAssetAsync() => TryToLoadAssetAsync<TComponent>();

    public Task<T?> TryToLoadAssetAsync<T>() where T : class =>
        ValidateAsset(Asset) ? Task.FromResult(Asset!.GetComponent<T>()) : LoadAssetAsyncTask<T>();

    public Task<TComponent?> InstantiateAsync(Transform? parent = null, bool instantiateInWorldSpace = false) =>
        InstantiateAsync<TComponent>(parent, instantiateInWorldSpace);

    public Task<TComponent?> InstantiateAsync(Vector3 position, Quaternion rotation, Transform? parent = null) =>
        InstantiateAsync<TComponent>(position, rotation, parent);

    public async Task<T?> InstantiateAsync<T>(Transform? parent = null, bool instantiateInWorldSpace = false) where T : class
    {
        var instance = await Instantiate(instantiateInWorldSpace ? null : parent);
        if (instantiateInWorldSpace) instance.SetParent(parent?.Object, keepWorld: true);
        return instance.GetComponent<T>();
    }

    public async Task<T?> InstantiateAsync<T>(Vector3 position, Quaternion rotation, Transform? parent = null) where T : class
    {
        var instance = await Instantiate(parent);
        (instance.Transform.Position, instance.Transform.Rotation) = (position, rotation);
        return instance.GetComponent<T>();
    }

    public bool ValidateAsset(object? obj) => (obj as SceneObject)?.GetComponent<TComponent>() != null;

    public void ReleaseInstance(TComponent? instance) => (instance as Component)?.Object.Destroy();

    public void ReleaseAsset()
    {
        if (load is { IsCompletedSuccessfully: true }) load.Result.Dispose();
        load = null;
    }

    private async Task<SceneObject> Instantiate(Transform? parent)
    {
        using var template = await Host.Current.Assets.Load<SceneObject>(guid);
        return template.Value.Instantiate(parent?.Object);
    }
}

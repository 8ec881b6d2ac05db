/*
 * Loads or instantiates a template by its guid and hands out a component from its root instead of
 * the whole object. The load methods keep the running task and share it with calls that arrive
 * meanwhile; the TryToLoad methods go there only if no valid template is loaded yet. The
 * InstantiateAsync overloads create a new instance per call, which ReleaseInstance can destroy
 * later.
 */
namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>
/// A reference to a template whose root has a <typeparamref name="TComponent"/>. The tasks yield null if the component is missing.
/// </summary>
public class ComponentReference<TComponent>(string guid) : AssetReference(guid) where TComponent : class
{
    private Task<TComponent?>? operationHandle;
    /// <summary>
    /// Separate from operationHandle, so one load through each method can be running at once.
    /// </summary>
    private Task<SceneObject>? operationHandleTask;

    /// <summary>Calls during a load share it. A later call starts another one.</summary>
    public Task<TComponent?> LoadAssetAsync()
    {
        // Starts a new load if there is none yet or the last one has ended, even by failing.
        if (operationHandle is not { IsCompleted: false }) operationHandle = Load();
        return operationHandle.ForAwaiter();

        async Task<TComponent?> Load() => (await LoadTemplate()).GetComponent<TComponent>();
    }

    /// <inheritdoc cref="LoadAssetAsync"/>
    public async Task<T?> LoadAssetAsyncTask<T>() where T : class
    {
        if (operationHandleTask is not { IsCompleted: false }) operationHandleTask = LoadTemplate();
        return (await operationHandleTask.ForAwaiter()).GetComponent<T>();
    }

    /// <summary>Uses the template that is already loaded.</summary>
    public Task<TComponent?> TryToLoadAssetAsync() =>
        ValidateAsset(Asset) ? Task.FromResult(Asset!.GetComponent<TComponent>()) : LoadAssetAsync();

    /// <inheritdoc cref="TryToLoadAssetAsync()"/>
    public Task<T?> TryToLoadAssetAsync<T>() where T : class =>
        ValidateAsset(Asset) ? Task.FromResult(Asset!.GetComponent<T>()) : LoadAssetAsyncTask<T>();

    public Task<TComponent?> InstantiateAsync(Transform? parent = null, bool instantiateInWorldSpace = false) =>
        InstantiateAsync<TComponent>(parent, instantiateInWorldSpace);

    public Task<TComponent?> InstantiateAsync(Vector3 position, Quaternion rotation, Transform? parent = null) =>
        InstantiateAsync<TComponent>(position, rotation, parent);

    public async Task<T?> InstantiateAsync<T>(Transform? parent = null, bool instantiateInWorldSpace = false) where T : class
    {
        // For world space the instance is created without a parent and attached afterwards, so it
        // keeps its world pose.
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

    /// <summary>
    /// Null or an object without TComponent is not valid, which makes the TryToLoad methods load
    /// instead.
    /// </summary>
    public override bool ValidateAsset(object? obj) => (obj as SceneObject)?.GetComponent<TComponent>() != null;

    public override bool ValidateAsset(string path) => false;

    /// <summary>Destroys the instance that the operation created.</summary>
    public void ReleaseInstance(Task<TComponent?> op)
    {
        // Does nothing for an operation that is unfinished, failed or yielded null, or whose
        // result is not a Component.
        if (op is { IsCompletedSuccessfully: true, Result: Component component }) component.Object.Destroy();
    }
}

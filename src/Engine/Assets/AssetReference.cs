namespace Skirmish.Engine.Assets;

/// <summary>A reference by key to a template, which keeps the template loaded until <see cref="ReleaseAsset"/>.</summary>
public class AssetReference(string guid)
{
    private Task<AssetHandle<SceneObject>>? load;

    /// <summary>Whether the template is loading or loaded.</summary>
    public bool IsValid => load is { IsFaulted: false };

    public SceneObject? Asset => load is { IsCompletedSuccessfully: true } ? load.Result.Value : null;

    public virtual bool ValidateAsset(object? obj) => obj is SceneObject;

    public virtual bool ValidateAsset(string path) => Host.Current.Assets.Contains(path);

    public void ReleaseAsset()
    {
        if (load is { IsCompletedSuccessfully: true }) load.Result.Dispose();
        load = null;
    }

    /// <summary>Starts a load, which replaces the last one.</summary>
    protected async Task<SceneObject> LoadTemplate()
    {
        var next = Host.Current.Assets.Load<SceneObject>(guid);
        ReleaseAsset();
        load = next;
        return (await next).Value;
    }

    protected async Task<SceneObject> Instantiate(Transform? parent)
    {
        using var template = await Host.Current.Assets.Load<SceneObject>(guid);
        return template.Value.Instantiate(parent?.Object);
    }
}

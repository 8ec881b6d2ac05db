namespace Skirmish.Engine.Scenes;

/// The loaded scenes, and the objects that outlive them.
public sealed class SceneList
{
    private readonly List<Scene> loaded = [];

    internal SceneList()
    {
        Active = new Scene("Start");
        loaded.Add(Active);
    }

    /// Where new objects go that nobody gives a parent.
    public Scene Active { get; set; }

    /// Objects in this scene survive scene loads, but not a restart.
    public Scene Kept { get; } = new("Kept");

    public IReadOnlyList<Scene> Loaded => loaded;

    private IEnumerable<Scene> All => loaded.Append(Kept);

    /// Builds a scene from its template. It takes the place of all loaded ones, or joins them.
    /// The old ones end with the frame, so whoever asked for the change may belong to them.
    public Task<Scene> Load(string name, bool isAdded = false)
    {
        Scene scene;
        try { scene = Host.Current.Assets.BuildScene(name); }
        catch (Exception error) { return Task.FromException<Scene>(error); }

        var replaced = isAdded ? [] : loaded.ToArray();
        foreach (var old in replaced) Unload(old);
        loaded.Add(scene);
        if (!isAdded) Active = scene;
        scene.IsBuilding = false;
        // A root may move, keep or destroy the others while it wakes.
        while (scene.RootList.Find(static root => !root.IsAwake) is { } next) next.Awake();
        return Task.FromResult(scene);
    }

    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        scene.IsLoaded = false;
        foreach (var root in scene.RootList.ToArray()) root.Destroy();
        if (Active == scene) Active = loaded.LastOrDefault() ?? Kept;
    }

    public Scene? Named(string name) => loaded.Find(scene => scene.Name == name);

    /// In all loaded scenes, in their order.
    public IReadOnlyList<T> FindAll<T>(bool includeInactive = false) where T : class =>
        [.. All.SelectMany(scene => scene.FindAll<T>(includeInactive))];

    public T? Find<T>(bool includeInactive = false) where T : class =>
        All.Select(scene => scene.Find<T>(includeInactive)).FirstOrDefault(found => found != null);

    public IEnumerable<SceneObject> WithTag(string tag) => Objects().Where(found => found.Tag == tag);

    public SceneObject? ObjectNamed(string name, bool includeInactive = false) =>
        Objects(includeInactive).FirstOrDefault(found => found.Name == name);

    internal void DestroyAll()
    {
        foreach (var scene in All.ToArray())
            foreach (var root in scene.RootList.ToArray()) root.DestroyNow();
    }

    private IEnumerable<SceneObject> Objects(bool includeInactive = false) =>
        All.SelectMany(scene => scene.RootList.ToArray()).SelectMany(root => root.Tree(includeInactive));
}

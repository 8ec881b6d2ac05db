using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Scenes;

/// <summary>
/// A node of the scene tree, with a transform, children and components. Its components get their first callbacks when it is added
/// to a scene, or to a parent that is in one.
/// </summary>
public sealed class SceneObject
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];

    public SceneObject(string name = "Object", Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        Transform.Object = this;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Layer index from 0 to 31, by which overlap queries filter objects.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; private set; }
    public SceneObject? Parent { get; private set; }

    /// <summary>The scene of this object's root, or null if it has not been added to one.</summary>
    public Scene? Scene
    {
        get => Parent == null ? field : Parent.Scene;
        internal set;
    }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own active flag, regardless of its ancestors.</summary>
    public bool IsActiveSelf { get; private set; } = true;

    /// <summary>Whether this object and all its ancestors are active.</summary>
    public bool IsActive
    {
        get
        {
            for (var ancestor = this; ancestor != null; ancestor = ancestor.Parent)
                if (!ancestor.IsActiveSelf) return false;
            return true;
        }
    }

    /// <summary>The names from the root down to this object, joined by "/".</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The index among the parent's children, which determines draw, layout and hit test order.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            // A destroyed object is no longer in the list and must not be inserted again.
            if (Siblings is not { } siblings || !siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Transform.OnChildrenChanged();
        }
    }

    /// <summary>True after <see cref="Destroy"/> was called on this object.</summary>
    public bool IsPendingDestroy { get; internal set; }

    internal bool IsInitialized { get; private set; }
    internal bool IsDestroyed { get; private set; }
    internal bool IsInActivationChange { get; set; }

    /// <summary>The template that this object is the root of; null for all other objects.</summary>
    internal Template? Template { get; set; }

    /// <summary>The number of ancestors.</summary>
    internal int Depth
    {
        get
        {
            var depth = 0;
            for (var ancestor = Parent; ancestor != null; ancestor = ancestor.Parent) depth++;
            return depth;
        }
    }

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    private List<SceneObject>? Siblings => Parent?.children ?? Scene?.RootList;

    public void SetActive(bool isActive)
    {
        if (IsActiveSelf == isActive) return;
        IsActiveSelf = isActive;
        Parent?.Transform.OnChildrenChanged();
        if (IsInitialized && !IsDestroyed) Host.Current.Activation.Dispatch(this);
    }

    /// <summary>
    /// Attaches a component. If the object is in a scene, the component is created and enabled before this returns.
    /// </summary>
    public T AddComponent<T>(T component) where T : Component
    {
        if (component.IsAttached)
            throw new InvalidOperationException($"{component.GetType().Name} is already attached to {component.Object.Path}.");
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        component.AttachTo(this);
        components.Add(component);
        if (!IsInitialized) return component;
        component.RunCreate();
        if (component.IsActive) component.SetRunning(true);
        return component;
    }

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    /// <summary>Attaches components and returns this object, for chaining.</summary>
    public SceneObject With(params ReadOnlySpan<Component> newComponents)
    {
        foreach (var component in newComponents) AddComponent(component);
        return this;
    }

    /// <summary>
    /// Reparents this object; null makes it a root of the active scene. Keeps either the world pose or the local pose.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == null) Host.Current.Scenes.Active.Add(this, keepWorld);
        else Reparent(parent, null, keepWorld);
    }

    public bool IsDescendantOf(SceneObject other)
    {
        for (var ancestor = Parent; ancestor != null; ancestor = ancestor.Parent)
            if (ancestor == other) return true;
        return false;
    }

    /// <summary>Returns the first component of the class or interface on this object, or null.</summary>
    // Inlined, because the shared code for all types needs a slow type check.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && component.IsAlive()) return found;
        return null;
    }

    public IReadOnlyList<T> GetComponents<T>() where T : class => [.. components.OfType<T>()];

    /// <summary>Returns the first matching component on this object or its descendants, depth first.</summary>
    public T? FindInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveSelf) return null;
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in children)
            if (child.FindInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Returns all matching components on this object and its descendants as a snapshot, so the caller may modify the tree.
    /// </summary>
    public IReadOnlyList<T> FindAllInChildren<T>(bool includeInactive = false) where T : class =>
        [.. SelfAndDescendants(includeInactive).SelectMany(sceneObject => sceneObject.components).OfType<T>()];

    /// <summary>Returns the nearest matching component on this object or its ancestors.</summary>
    public T? FindInParents<T>() where T : class
    {
        for (var ancestor = this; ancestor != null; ancestor = ancestor.Parent)
            if (ancestor.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>Returns the descendant at a path such as "Turret/Barrel", or null.</summary>
    public SceneObject? FindChild(string path)
    {
        var current = this;
        foreach (var name in path.Split('/'))
        {
            current = current.children.Find(child => child.Name == name);
            if (current == null) return null;
        }
        return current;
    }

    /// <summary>Returns a snapshot in depth-first order, parents before their children.</summary>
    public IReadOnlyList<SceneObject> SelfAndDescendants(bool includeInactive = true)
    {
        var tree = new List<SceneObject>();
        Add(this);
        return tree;

        void Add(SceneObject sceneObject)
        {
            if (!includeInactive && !sceneObject.IsActiveSelf) return;
            tree.Add(sceneObject);
            foreach (var child in sceneObject.children) Add(child);
        }
    }

    /// <summary>
    /// Destroys this object and its descendants at the end of the frame. Until then they stay alive and active.
    /// </summary>
    public void Destroy() => Host.Current.DestroyQueue.Enqueue(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        if (IsInitialized)
            foreach (var sceneObject in SelfAndDescendants()) sceneObject.DisableBeforeDestroy(destroyedRoot: this);
        DestroyRecursively();
        Siblings?.Remove(this);
        Parent?.Transform.OnChildrenChanged();
    }

    internal void RemoveComponent(Component component)
    {
        component.RunDestroy();
        components.Remove(component);
    }

    internal void Reparent(SceneObject? parent, Scene? scene, bool keepWorld)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        if (parent != null && (parent == this || parent.IsDescendantOf(this)))
            throw new InvalidOperationException($"{Path} cannot be its own ancestor.");
        if (parent is { IsDestroyed: true }) throw new InvalidOperationException($"{parent.Path} is destroyed.");

        var pose = keepWorld ? Transform.WorldPose : default;
        Siblings?.Remove(this);
        Parent?.Transform.OnChildrenChanged();
        Parent = parent;
        Scene = scene;
        Siblings?.Add(this);
        if (parent != null) AdaptTransform(parent.Transform);
        Transform.OnParentChanged();
        if (keepWorld) Transform.WorldPose = pose;
        parent?.Transform.OnChildrenChanged();

        if (IsInitialized) Host.Current.Activation.Dispatch(this);
        else if (parent?.IsInitialized ?? scene is { IsBuilding: false }) Initialize();
    }

    private void AdaptTransform(Transform parent)
    {
        var adapted = parent.AdaptChild(Transform);
        if (adapted == Transform) return;
        Transform = adapted;
        foreach (var component in components) component.OnTransformReplaced();
        foreach (var child in children) child.AdaptTransform(adapted);
    }

    internal void Initialize()
    {
        var tree = SelfAndDescendants();
        foreach (var sceneObject in tree) sceneObject.IsInitialized = true;
        foreach (var sceneObject in tree)
            for (var i = 0; i < sceneObject.components.Count; i++) sceneObject.components[i].RunCreate();
        // Besides this root, enables any descendant that a callback has moved out of the tree.
        foreach (var sceneObject in tree)
            if (!sceneObject.IsDestroyed && !sceneObject.IsDescendantOf(this)) Host.Current.Activation.Dispatch(sceneObject);
    }

    private void DisableBeforeDestroy(SceneObject destroyedRoot)
    {
        for (var i = 0; i < components.Count && (this == destroyedRoot || IsDescendantOf(destroyedRoot)); i++)
            components[i].SetRunning(false);
    }

    // Callbacks may reparent objects: children moved away survive, and children added meanwhile are destroyed too.
    private void DestroyRecursively()
    {
        IsDestroyed = true;
        foreach (var component in components) component.RunDestroy();
        while (children.Find(static child => !child.IsDestroyed) is { } next) next.DestroyRecursively();
    }

    public override string ToString() => Path;
}

namespace Skirmish.Engine.Scenes;

/// A thing in a scene: a name, a place, parts below it, and components that make it do something.
/// It comes to life when it is put into a scene or under a living parent.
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

    /// A number from 0 to 31 by which cameras, rays and overlaps choose what concerns them.
    public int Layer { get; set; }

    public Transform Transform { get; private set; }
    public SceneObject? Parent { get; private set; }

    /// The scene that this is in, through its topmost parent.
    public Scene? Scene
    {
        get => Parent == null ? field : Parent.Scene;
        internal set;
    }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// The object's own switch, whatever its parents say.
    public bool IsActiveItself { get; private set; } = true;

    /// Switched on, and so are all parents.
    public bool IsActive
    {
        get
        {
            for (var above = this; above != null; above = above.Parent)
                if (!above.IsActiveItself) return false;
            return true;
        }
    }

    /// Names from the topmost parent down to this.
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// The place among the parts of the parent: the order of drawing, layout and hits.
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            // What was destroyed is none of them any more.
            if (Siblings is not { } siblings || !siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Transform.ChildrenChanged();
        }
    }

    /// Marked to be destroyed at the end of this frame.
    public bool IsDoomed { get; internal set; }

    internal bool IsAwake { get; private set; }
    internal bool IsDestroyed { get; private set; }
    internal bool IsHearing { get; set; }

    /// <summary>The template that this object is the root of; null for all other objects.</summary>
    internal Template? Template { get; set; }

    /// The number of parents above.
    internal int Depth
    {
        get
        {
            var depth = 0;
            for (var above = Parent; above != null; above = above.Parent) depth++;
            return depth;
        }
    }

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    private List<SceneObject>? Siblings => Parent?.children ?? Scene?.RootList;

    public void SetActive(bool isActive)
    {
        if (IsActiveItself == isActive) return;
        IsActiveItself = isActive;
        Parent?.Transform.ChildrenChanged();
        if (IsAwake && !IsDestroyed) Host.Current.Activation.Announce(this);
    }

    /// Puts a component on this object. It is created and enabled in here if the object lives.
    public T Add<T>(T component) where T : Component
    {
        if (component.HasObject)
            throw new InvalidOperationException($"{component.GetType().Name} is already on {component.Object.Path}.");
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        component.Join(this);
        components.Add(component);
        if (!IsAwake) return component;
        component.BeCreated();
        if (component.IsActive) component.Hear(true);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// The same as `Add`, for building trees in one expression.
    public SceneObject With(params ReadOnlySpan<Component> more)
    {
        foreach (var component in more) Add(component);
        return this;
    }

    /// Moves this below another object, or to the top of the running scene. Keeps its place in the world, or else its
    /// place relative to the parent.
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == null) Host.Current.Scenes.Active.Add(this, keepWorld);
        else MoveTo(parent, null, keepWorld);
    }

    public bool IsBelow(SceneObject other)
    {
        for (var above = Parent; above != null; above = above.Parent)
            if (above == other) return true;
        return false;
    }

    /// The first component of that class or interface on this object.
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && component.IsAlive()) return found;
        return null;
    }

    public IReadOnlyList<T> GetAll<T>() where T : class => [.. components.OfType<T>()];

    /// The first one on this object or below it, in tree order.
    public T? Find<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveItself) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.Find<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// All of them as a list of its own, so that whoever goes through it may change the tree.
    public IReadOnlyList<T> FindAll<T>(bool includeInactive = false) where T : class =>
        [.. Tree(includeInactive).SelectMany(sceneObject => sceneObject.components).OfType<T>()];

    /// The nearest one on this object or above it.
    public T? FindAbove<T>() where T : class
    {
        for (var above = this; above != null; above = above.Parent)
            if (above.Get<T>() is { } found) return found;
        return null;
    }

    /// The part at the end of names joined by "/".
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    /// This object and all parts, parents first.
    public IEnumerable<SceneObject> Tree(bool includeInactive = true)
    {
        if (!includeInactive && !IsActiveItself) yield break;
        yield return this;
        foreach (var child in children)
            foreach (var below in child.Tree(includeInactive)) yield return below;
    }

    /// Marks this with all parts to be destroyed when the frame ends. Until then it lives on as it is.
    public void Destroy() => Host.Current.Graveyard.Mark(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        if (IsAwake)
            foreach (var sceneObject in Tree().ToList()) sceneObject.HearOfEnd(of: this);
        End();
        Siblings?.Remove(this);
        Parent?.Transform.ChildrenChanged();
    }

    internal void Remove(Component component)
    {
        component.BeDestroyed();
        components.Remove(component);
    }

    internal void MoveTo(SceneObject? parent, Scene? scene, bool keepWorld)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed.");
        if (parent != null && (parent == this || parent.IsBelow(this)))
            throw new InvalidOperationException($"{Path} cannot be put below itself.");
        if (parent is { IsDestroyed: true }) throw new InvalidOperationException($"{parent.Path} is destroyed.");

        var place = keepWorld ? Transform.Place : default;
        Siblings?.Remove(this);
        Parent?.Transform.ChildrenChanged();
        Parent = parent;
        Scene = scene;
        Siblings?.Add(this);
        if (parent != null) BeAdopted(parent.Transform);
        Transform.ParentChanged();
        if (keepWorld) Transform.Place = place;
        parent?.Transform.ChildrenChanged();

        if (IsAwake) Host.Current.Activation.Announce(this);
        else if (parent?.IsAwake ?? scene is { IsBuilding: false }) Awake();
    }

    private void BeAdopted(Transform parent)
    {
        var adopted = parent.Adopt(Transform);
        if (adopted == Transform) return;
        Transform = adopted;
        foreach (var child in children) child.BeAdopted(adopted);
    }

    internal void Awake()
    {
        var tree = Tree().ToList();
        foreach (var sceneObject in tree) sceneObject.IsAwake = true;
        foreach (var sceneObject in tree)
            for (var i = 0; i < sceneObject.components.Count; i++) sceneObject.components[i].BeCreated();
        // A part that a callback moved elsewhere is switched on there.
        foreach (var sceneObject in tree)
            if (!sceneObject.IsDestroyed && !sceneObject.IsBelow(this)) Host.Current.Activation.Announce(sceneObject);
    }

    private void HearOfEnd(SceneObject of)
    {
        for (var i = 0; i < components.Count && (this == of || IsBelow(of)); i++) components[i].Hear(false);
    }

    // What callbacks took out by now lives on, what they put in has to go too.
    private void End()
    {
        IsDestroyed = true;
        foreach (var component in components) component.BeDestroyed();
        while (children.Find(static child => !child.IsDestroyed) is { } next) next.End();
    }

    public override string ToString() => Path;
}

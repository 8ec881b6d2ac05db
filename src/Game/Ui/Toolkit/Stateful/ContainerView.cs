namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>
/// Holds item views made from one template. A fill destroys the old items by default; to reuse them, call <see cref="Clear"/>
/// and fill with <c>keepItems</c>.
/// </summary>
public class ContainerView : Control
{
    public event Action? OnAddTestItem, OnClearTestItems;

    public Template? Template { get; set; }

    /// <summary>The parent of the items; by default the container itself.</summary>
    public Transform Root { get => field ?? Transform; set; }

    public RectTransform RectTransform => Transform;

    /// <summary>In order of creation. Inactive instances are free for reuse.</summary>
    public List<SceneObject> Instances { get; } = [];

    /// <summary>Activates the first free instance, or creates one.</summary>
    public SceneObject AddInstance()
    {
        var instance = Instances.Find(static candidate => candidate.IsAlive() && !candidate.IsActiveSelf);
        if (instance == null)
        {
            var template = Template ?? throw new InvalidOperationException($"{Object.Path} has no item template.");
            Instances.Add(instance = StatefulUiManager.Instance.InstantiateTemplate(template, Root.Object));
        }
        instance.SetActive(true);
        if (instance.Parent != Root.Object) instance.SetParent(Root.Object);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalScale = Vector3.One;
        instance.Transform.LocalRotation = Quaternion.Identity;
        return instance;
    }

    public T? AddInstance<T>() where T : class => AddInstance().GetComponent<T>();

    public StatefulComponent AddStatefulComponent() => Localized(AddInstance<StatefulComponent>()
        ?? throw new InvalidOperationException($"The items of {Object.Path} have no {nameof(StatefulComponent)}."));

    public void AddTestItem()
    {
        AddInstance();
        OnAddTestItem?.Invoke();
    }

    /// <summary>Deactivates all instances and keeps them for reuse.</summary>
    public void Clear()
    {
        Instances.RemoveAll(static instance => !instance.IsAlive());
        foreach (var instance in Instances) instance.SetActive(false);
    }

    /// <summary>Deactivates an instance. <paramref name="withDestroy"/> also unlists it, but does not destroy it.</summary>
    public void Remove(SceneObject go, bool withDestroy = true)
    {
        if (withDestroy) Instances.RemoveAll(instance => instance == go);
        go.SetActive(false);
    }

    public void Restore(SceneObject go)
    {
        Instances.Add(go);
        go.SetActive(true);
    }

    /// <summary>Destroys every child of the root at the end of the frame, or only the instances immediately.</summary>
    public void ClearTransform(bool allChildren = true)
    {
        if (allChildren)
            foreach (var child in Root.Object.Children.Reverse()) child.Destroy();
        else
            foreach (var instance in Instances) instance.DestroyNow();
        Instances.Clear();
        OnClearTestItems?.Invoke();
    }

    public void FillWithItems<TItem>(
        IEnumerable<TItem> items, Action<StatefulComponent, TItem> action, bool keepItems = false, bool allChildren = true) =>
        FillWithItems<TItem, StatefulComponent>(items, (item, view) => action(Localized(view), item), keepItems, allChildren);

    public void FillWithItems<TItem, TView>(
        IEnumerable<TItem> items, Action<TItem, TView> action, bool keepItems = false, bool allChildren = true)
        where TView : Component
    {
        if (!keepItems) ClearTransform(allChildren);
        foreach (var item in items) action(item, AddInstance().GetComponentAlways<TView>());
    }

    /// <summary>The factory owns the views: they are not added to <see cref="Instances"/>, and nothing is cleared.</summary>
    public IEnumerable<(TItem Item, TView View)> FillWithItems<TItem, TView>(
        IEnumerable<TItem> items, IViewFactory<TItem, TView> factory) =>
        [.. items.Select(item => (item, factory.Create(item, Root, Vector3.Zero, Quaternion.Identity)))];

    /// <summary>Fills by index. Only containers that recycle their items implement it.</summary>
    public virtual void FillWithItems(int itemsCount, Action<StatefulComponent, int> setupViewAction, bool keepItems = false) { }

    private static StatefulComponent Localized(StatefulComponent view)
    {
        view.Localize();
        foreach (var inner in view.InnerComponents) inner.InnerComponent.Localize();
        return view;
    }
}

namespace Skirmish.Debug.Console;

/// <summary>An element and its view. It shows current values because it reads them again each time it becomes visible.</summary>
public abstract class ElementBaseController<TView> : IElement where TView : ElementBaseView
{
    private Group group;
    private Func<string>? labelFn;

    /// <param name="template">From <see cref="DebugConsoleModel"/>.</param>
    /// <param name="defaultLayoutType">The layout until the caller sets another one.</param>
    protected ElementBaseController(string template, LayoutType defaultLayoutType = LayoutType.Grid)
    {
        View = Host.Current.Assets.Instantiate<TView>(template);
        View.EnableEvent += OnShown;
        LayoutType = defaultLayoutType;
        group = DebugConsole.GetGroup("")!;
        group.Place(this);
    }

    public Transform Transform => View.Transform;
    public LayoutType LayoutType { get; private set; }
    public string Label => View.label.Text;

    protected TView View { get; }

    public IElement SetLayoutType(LayoutType layoutType)
    {
        LayoutType = layoutType;
        group.Place(this);
        return this;
    }

    public IElement SetGroup(string group)
    {
        this.group.Remove(this);
        this.group = DebugConsole.GetGroup(group)!;
        this.group.Place(this);
        return this;
    }

    public IElement SetLabel(string label)
    {
        View.SetLabel(label);
        return this;
    }

    public IElement SetLabel(Func<string>? label)
    {
        labelFn = label;
        return SetLabel(label?.Invoke() ?? "");
    }

    public virtual void ResetToDefault() { }

    protected virtual void OnShown()
    {
        if (labelFn != null) View.SetLabel(labelFn());
    }
}

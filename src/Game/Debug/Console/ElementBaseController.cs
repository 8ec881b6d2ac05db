namespace Skirmish.Debug.Console;

/// <summary>An element and its view. It shows current values because it reads them again each time it becomes visible.</summary>
public abstract class ElementBaseController<TView> : IElement where TView : ElementBaseView
{
    private Group group;
    private Func<string>? labelFn;

    /// <param name="template">From <see cref="DebugConsoleModel"/>.</param>
    protected ElementBaseController(string template)
    {
        View = Host.Current.Assets.Instantiate<TView>(template);
        View.EnableEvent += OnShown;
        LayoutType = DefaultLayoutType;
        group = DebugConsole.GetGroup("")!;
        group.Place(this);
        OnInitialize();
    }

    public Transform Transform => View.Transform;
    public LayoutType LayoutType { get; private set; }
    public string Label => View.label.PlainText;

    /// <summary>The layout until the caller sets another one.</summary>
    public virtual LayoutType DefaultLayoutType => LayoutType.Grid;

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

    /// <summary>Changes the value as the user would. Elements without a value ignore it.</summary>
    public virtual void SetValue(object value) { }

    public virtual void ResetToDefault() { }

    /// <summary>Called by the constructor, to subscribe to the view's controls.</summary>
    protected virtual void OnInitialize() { }

    protected virtual void OnShown()
    {
        if (labelFn != null) View.SetLabel(labelFn());
    }
}

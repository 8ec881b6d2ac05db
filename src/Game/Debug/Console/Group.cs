namespace Skirmish.Debug.Console;

/// <summary>A titled group of elements that can be collapsed.</summary>
public sealed class Group : Control
{
    public Label label = null!;
    public Control contentLine = null!, contentGrid = null!, expandIcon = null!, collapseIcon = null!;
    public Button expandButton = null!;

    private readonly List<IElement> elements = [];
    private bool canExpand = true, isExpanded = true;

    public string Name { get; private set; } = "";

    /// <summary>The number of elements that match the search.</summary>
    public int MatchCount { get; private set; }

    /// <summary>Moves the element to the end of the group.</summary>
    public void Place(IElement element)
    {
        var content = element.LayoutType switch
        {
            LayoutType.Line => contentLine,
            LayoutType.Grid => contentGrid,
            _ => throw new ArgumentOutOfRangeException(nameof(element), element.LayoutType, "Unknown layout type"),
        };
        element.Transform.Object.SetParent(content.Object, keepWorld: false);
        element.Transform.Object.SiblingIndex = content.Object.Children.Count - 1;
        elements.Remove(element);
        elements.Add(element);
    }

    public Group SetLabel(string value)
    {
        (Name, label.Text, Object.Name) = (value, value, value + "Group");
        return this;
    }

    /// <summary>Without this, the group is always expanded, and its title is no button.</summary>
    public Group SetActiveExpand(bool isExpand)
    {
        canExpand = expandButton.IsInteractable = isExpand;
        return Show(isExpanded: true);
    }

    public Group Collapse() => canExpand ? Show(isExpanded: false) : this;

    public Group Expand() => canExpand ? Show(isExpanded: true) : this;

    /// <summary>Hides the elements whose label does not contain the text, unless the group's name does.</summary>
    public void Filter(string search)
    {
        var matchesName = Contains(Name);
        MatchCount = 0;
        foreach (var element in elements)
        {
            var isMatch = matchesName || Contains(element.Label);
            element.Transform.Object.SetActive(isMatch);
            if (isMatch) MatchCount++;
        }
        Object.SetActive(MatchCount > 0);
        if (search.Length > 0) Expand();

        bool Contains(string text) => text.Contains(search, StringComparison.OrdinalIgnoreCase);
    }

    internal void Remove(IElement element) => elements.Remove(element);

    protected override void OnCreated() =>
        expandButton.OnClick.Subscribe(_ => Show(!isExpanded)).UntilDestroyed(this);

    private Group Show(bool isExpanded)
    {
        this.isExpanded = isExpanded;
        contentLine.Object.SetActive(isExpanded);
        contentGrid.Object.SetActive(isExpanded);
        expandIcon.Object.SetActive(canExpand && !isExpanded);
        collapseIcon.Object.SetActive(canExpand && isExpanded);
        return this;
    }
}

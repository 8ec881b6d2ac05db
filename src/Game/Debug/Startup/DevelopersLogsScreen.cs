using System.Reactive;
using Skirmish.Debug.Console;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>A switch for each log tag. Tags with the same text before the first dot form a group.</summary>
public sealed class DevelopersLogsScreen : ScreenAbstract
{
    private readonly List<ElementToggleView> toggles = [];

    public Control toggleParent = null!;
    public Button saveButton = null!;

    public IObservable<Unit> Save => saveButton.OnClick;

    /// <summary>Covers the switches of the last <see cref="SetData"/>.</summary>
    public IObservable<(string Tag, bool IsOn)> TagChanged =>
        toggles.Select(view => view.toggle.Changed.Select(isOn => (view.label.Text, isOn))).Merge();

    public void SetData(Data data)
    {
        foreach (var child in toggleParent.Object.Children) child.Destroy();
        toggles.Clear();
        var groups = data.Tags.GroupBy(entry => entry.Key.Split('.')[0]).OrderBy(group => group.Count())
            .ThenBy(group => group.Key.Length);
        foreach (var group in groups)
        {
            if (group.Count() == 1) toggles.Add(DeveloperToggleGroup.CreateToggle(toggleParent, group.First()));
            else
                toggles.AddRange(Host.Current.Assets
                    .Instantiate<DeveloperToggleGroup>("Console/DeveloperToggleGroup", toggleParent.Object)
                    .Render(group.Key, group.OrderBy(entry => entry.Key.Length)));
        }
    }

    public sealed record Data(IReadOnlyDictionary<string, bool> Tags);
}

/// <summary>A switch that shows and hides a group of other ones.</summary>
public sealed class DeveloperToggleGroup : Control
{
    public ElementToggleView rootToggle = null!;
    public Control content = null!;

    public static ElementToggleView CreateToggle(Control parent, KeyValuePair<string, bool> tag)
    {
        var view = Host.Current.Assets.Instantiate<ElementToggleView>(DebugConsoleModel.Toggle, parent.Object);
        view.SetLabel(tag.Key);
        view.toggle.Value = tag.Value;
        return view;
    }

    /// <summary>Returns the switches of the children. The group is open if one of them is on.</summary>
    public IReadOnlyList<ElementToggleView> Render(string groupName, IEnumerable<KeyValuePair<string, bool>> children)
    {
        var tags = children.ToList();
        Object.Name = groupName;
        rootToggle.SetLabel($"{groupName}->");
        rootToggle.toggle.Changed.Subscribe(content.Object.SetActive).UntilDisabled(this);
        rootToggle.toggle.Value = tags.Exists(tag => tag.Value);
        content.Object.SetActive(rootToggle.toggle.Value);
        return [.. tags.Select(tag => CreateToggle(content, tag))];
    }
}

using Skirmish.Debug.Console;
using Skirmish.Ui.Accounts;

namespace Skirmish.Debug.Startup;

/// <summary>A switch for each log tag. Tags with the same text before the first dot form a group.</summary>
public sealed class DevelopersLogsScreen : AnswerScreen
{
    public Control toggleParent = null!;

    public Dictionary<string, bool> Tags { get; private set; } = [];

    public void SetData(Dictionary<string, bool> tags)
    {
        Tags = tags;
        foreach (var child in toggleParent.Object.Children) child.Destroy();

        var groups = tags.Keys.GroupBy(tag => tag.Split('.')[0]).OrderBy(group => group.Count()).ThenBy(group => group.Key.Length)
            .ToList();
        AddGroup("General", groups.Where(group => group.Count() == 1).SelectMany(group => group));
        foreach (var group in groups.Where(group => group.Count() > 1)) AddGroup(group.Key, group.OrderBy(tag => tag.Length));
    }

    private void AddGroup(string name, IEnumerable<string> members)
    {
        var assets = Host.Current.Assets;
        var group = assets.Instantiate<Group>("Console/Group", toggleParent.Object).SetLabel(name);
        foreach (var tag in members)
        {
            var view = assets.Instantiate<ElementToggleView>($"Console/{nameof(ElementToggleView)}", group.contentGrid.Object);
            view.SetLabel(tag);
            view.toggle.Value = Tags[tag];
            view.toggle.Changed.Subscribe(isOn => Tags[tag] = isOn);
        }
    }
}

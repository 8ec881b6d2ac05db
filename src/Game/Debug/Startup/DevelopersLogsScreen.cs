using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Debug.Console;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>A switch for each log tag. Tags with the same text before the first dot form a group.</summary>
public sealed class DevelopersLogsScreen : ScreenAbstract
{
    private readonly Subject<(string Tag, bool IsOn)> tagChanged = new();

    public Control toggleParent = null!;
    public Button saveButton = null!;

    public IObservable<Unit> Save => saveButton.OnClick;
    public IObservable<(string Tag, bool IsOn)> TagChanged => tagChanged;

    public void SetData(IReadOnlyDictionary<string, bool> tags)
    {
        foreach (var child in toggleParent.Object.Children) child.Destroy();

        var groups = tags.GroupBy(entry => entry.Key.Split('.')[0]).OrderBy(group => group.Count())
            .ThenBy(group => group.Key.Length).ToList();
        AddGroup("General", groups.Where(group => group.Count() == 1).SelectMany(group => group));
        foreach (var group in groups.Where(group => group.Count() > 1))
            AddGroup(group.Key, group.OrderBy(entry => entry.Key.Length));
    }

    private void AddGroup(string name, IEnumerable<KeyValuePair<string, bool>> members)
    {
        var assets = Host.Current.Assets;
        var group = assets.Instantiate<Group>("Console/Group", toggleParent.Object).SetLabel(name);
        foreach (var (tag, isOn) in members)
        {
            var view = assets.Instantiate<ElementToggleView>($"Console/{nameof(ElementToggleView)}", group.contentGrid.Object);
            view.SetLabel(tag);
            view.toggle.Value = isOn;
            view.toggle.Changed.Subscribe(value => tagChanged.OnNext((tag, value)));
        }
    }
}

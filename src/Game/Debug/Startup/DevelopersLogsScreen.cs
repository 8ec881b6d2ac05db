using Skirmish.Data.Debugging;
using Skirmish.Debug.Console;
using Skirmish.Debug.Pages;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Debug.Startup;

public sealed record DevelopersLogsScreenData(IReadOnlyList<DeveloperLogTagData> Tags, IDevLogRepository Repository);

/// <summary>Switches log tags before the game starts. The choice is stored.</summary>
public sealed class DevelopersLogsScreen : AnswerScreen, IScreenData<DevelopersLogsScreenData>
{
    public Control toggleParent = null!;

    private readonly Dictionary<string, bool> tags = [];
    private IDevLogRepository repository = null!;

    public void SetData(DevelopersLogsScreenData data)
    {
        repository = data.Repository;
        var saved = repository.LoadTags() ?? [];
        foreach (var (tag, isOn) in data.Tags) tags[tag] = saved.GetValueOrDefault(tag, DevLog.Tags.GetValueOrDefault(tag, isOn));
        foreach (var child in toggleParent.Object.Children) child.Destroy();

        var groups = tags.Keys.GroupBy(tag => tag.Split('.')[0]).OrderBy(group => group.Count()).ThenBy(group => group.Key.Length)
            .ToList();
        AddGroup("General", groups.Where(group => group.Count() == 1).SelectMany(group => group));
        foreach (var group in groups.Where(group => group.Count() > 1)) AddGroup(group.Key, group.OrderBy(tag => tag.Length));
    }

    public override void OnHide()
    {
        foreach (var (tag, isOn) in tags) DevLog.Tags[tag] = isOn;
        repository.SaveTags(tags);
        base.OnHide();
    }

    private void AddGroup(string name, IEnumerable<string> members)
    {
        var assets = Host.Current.Assets;
        var group = assets.Instantiate<Group>("Console/Group", toggleParent.Object).SetLabel(name);
        foreach (var tag in members)
        {
            var view = assets.Instantiate<ElementToggleView>($"Console/{nameof(ElementToggleView)}", group.contentGrid.Object);
            view.SetLabel(tag);
            view.toggle.Value = tags[tag];
            view.toggle.Changed.Subscribe(isOn => tags[tag] = isOn);
        }
    }
}

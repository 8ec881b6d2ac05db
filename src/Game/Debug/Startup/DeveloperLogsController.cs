using Skirmish.Data.Debugging;
using Skirmish.Debug.Pages;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Switches log tags before the game starts. The choice is stored.</summary>
public sealed class DeveloperLogsController(IReadOnlyList<DeveloperLogTagData> tags, IDevLogRepository repository)
    : ScreenControllerAbstract<DevelopersLogsScreen>
{
    public override void OnShow()
    {
        var saved = repository.LoadTags() ?? [];
        Screen.SetData(tags.ToDictionary(
            data => data.Tag, data => saved.GetValueOrDefault(data.Tag, DevLog.Tags.GetValueOrDefault(data.Tag, data.IsOn))));
    }

    public override void OnHide()
    {
        foreach (var (tag, isOn) in Screen.Tags) DevLog.Tags[tag] = isOn;
        repository.SaveTags(Screen.Tags);
    }
}

using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data.Debugging;
using Skirmish.Debug.Pages;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Switches log tags before the game starts. The choice is stored.</summary>
public sealed class DeveloperLogsController(IReadOnlyList<DeveloperLogTagData> knownTags, IDevLogRepository repository)
    : AsyncResultScreenControllerAbstract<DevelopersLogsScreen, Unit>
{
    private readonly CompositeDisposable subscriptions = [];
    private Dictionary<string, bool> tags = [];

    public override void OnShow()
    {
        base.OnShow();
        var saved = repository.LoadTags() ?? [];
        tags = knownTags.ToDictionary(
            data => data.Tag, data => saved.GetValueOrDefault(data.Tag, DevLog.Tags.GetValueOrDefault(data.Tag, data.IsOn)));
        Screen.SetData(tags);
        Screen.Save.Subscribe(_ => SetResult(Unit.Default)).AddTo(subscriptions);
        Screen.TagChanged.Subscribe(change => tags[change.Tag] = change.IsOn).AddTo(subscriptions);
    }

    public override void OnHide()
    {
        subscriptions.Clear();
        foreach (var (tag, isOn) in tags) DevLog.Tags[tag] = isOn;
        repository.SaveTags(tags);
    }

    public override bool BackHandler()
    {
        SetResult(Unit.Default);
        return false;
    }
}

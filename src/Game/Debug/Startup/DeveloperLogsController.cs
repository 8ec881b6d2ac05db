/*
 * Edits a private copy of the tag switches while the screen is open. The copy starts from the live
 * DevLog.Tags, is overlaid with the stored choice, and goes to both when the screen hides. Leaving
 * by the back action therefore keeps changes just as the save button does.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data.Debugging;
using Skirmish.Debug.Pages;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Switches log tags before the game starts. The choice is stored.</summary>
public sealed class DeveloperLogsController(IReadOnlyList<DeveloperLogTagData> knownTags, IDevLogRepository devLogRepository)
    : AsyncResultScreenControllerAbstract<DevelopersLogsScreen, Unit>
{
    private readonly CompositeDisposable subscriptions = [];

    private readonly Dictionary<string, bool> tags =
        knownTags.ToDictionary(data => data.Tag, data => DevLog.Tags.GetValueOrDefault(data.Tag));

    public override void OnShow()
    {
        base.OnShow();
        // Stored tags that are no longer known are skipped, so they are neither shown nor passed
        // on to SaveTags.
        foreach (var (tag, isOn) in devLogRepository.LoadTags() ?? [])
            if (tags.ContainsKey(tag)) tags[tag] = isOn;
        // Must come before the subscription to TagChanged, which is built from the toggles that
        // exist at that moment.
        Screen.SetData(new DevelopersLogsScreen.Data(tags));
        Screen.Save.Subscribe(_ => SetResult(Unit.Default)).AddTo(subscriptions);
        Screen.TagChanged.Subscribe(change => tags[change.Tag] = change.IsOn).AddTo(subscriptions);
    }

    public override void OnHide()
    {
        subscriptions.Clear();
        foreach (var (tag, isOn) in tags) DevLog.Tags[tag] = isOn;
        devLogRepository.SaveTags(tags);
    }

    public override bool BackHandler()
    {
        SetResult(Unit.Default);
        return false;
    }
}

using System.Globalization;
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Publisher.Analytics;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Debug.Menu;

/// <summary>Sends the player to another campaign level. Emits when the game loop must start again there.</summary>
public sealed class LevelJumps(
    Db db, IUserService userService, IAnalyticsManager analytics, TutorialObserverFactory tutorialObservers,
    MetaTutorialController tutorials, UiController uiController) : IObservable<Unit>
{
    // The campaign repeats after its last level, so a level exists for each of these numbers.
    private const int MaxLevel = 1000;

    private readonly Subject<Unit> reload = new();
    private Task running = Task.CompletedTask;

    /// <param name="input">The level's number, counted from 1 with the tutorial levels first, or its name.</param>
    /// <returns>False if there is no such level.</returns>
    public bool TryLoadLevel(string input)
    {
        var (tutorialLevels, mainLevels) = (db.Content.TutorialLevels, db.Content.Levels);
        if (int.TryParse(input, CultureInfo.InvariantCulture, out var number))
        {
            if (number is < 1 or > MaxLevel) return false;
            Load(number - 1);
            return true;
        }
        var index = tutorialLevels.Concat(mainLevels).ToList().FindIndex(level => level.Name == input);
        if (index >= 0) Load(index);
        return index >= 0;
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => reload.Subscribe(observer);

    public void LoadNext() => Load(CurrentIndex + 1);

    /// <summary>On the first level, loads it again.</summary>
    public void LoadPrevious() => Load(Math.Max(CurrentIndex - 1, 0));

    // The tutorial levels come first.
    private int CurrentIndex => db.User.Value.TutorialLevelIndex + db.User.Value.LevelIndex;

    // A press during a jump is ignored. A single level that was chosen at the start has no game loop.
    private void Load(int index)
    {
        if (!running.IsCompleted || GameSettings.Current.HasPracticeProfile) return;
        running = LoadAsync(index);
        running.Forget();
    }

    private async Task LoadAsync(int index)
    {
        tutorialObservers.DisposeObservers();
        tutorials.CancelTutorial();
        var tutorialCount = db.Content.TutorialLevels.Count;
        var isTutorial = index < tutorialCount;
        await userService.SetLevelIndex(isTutorial ? index : index - tutorialCount, isTutorial);
        db.SyncUser();
        TrackDebugLevelIndexChange(index);

        // The game loop waits for the end of its current stage, which may need game time or an answer on a screen.
        GameTime.Scale = Math.Max(GameTime.Scale, 1);
        await uiController.HideAllAndClear(isAllUi: false);
        reload.OnNext(default);
    }

    private void TrackDebugLevelIndexChange(int index) =>
        analytics.TrackLevelStarted(index + 1, GetName(index), new() { ["debug"] = "debug" });

    private string GetName(int index)
    {
        var tutorialCount = db.Content.TutorialLevels.Count;
        var isTutorial = index < tutorialCount;
        return db.Content.GetCurrentLevel(isTutorial ? index : index - tutorialCount, isTutorial)?.Name ?? "";
    }
}

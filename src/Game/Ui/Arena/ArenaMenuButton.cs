using System.Reactive.Disposables;
using Skirmish.Arena;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>The main menu's way to the arena. It is locked until the arena has started.</summary>
public sealed class ArenaMenuButton : Control
{
    // Attempts are left most of the time, so their mark ends with the first visit of the run.
    private static readonly HostLocal<bool> wasOpened = new(() => false);

    public Button button = null!;
    public Label label = null!;
    public Control notificationDot = null!, lockMark = null!;

    /// <summary>Says when the arena unlocks; null once it has started.</summary>
    public string? LockedHint { get; private set; }

    /// <summary>If the arena is switched off, the button is hidden.</summary>
    /// <returns>Ends the reaction to clicks.</returns>
    public IDisposable Initialize(MainLayoutData data, CommonUiData ui)
    {
        var arena = data.ArenaFacade;
        Object.SetActive(arena.IsEnable);
        if (!arena.IsEnable) return Disposable.Empty;
        return new CompositeDisposable(
            // The arena starts while the menu is open, and its season may end there.
            Frames.Watch(() => arena.IsStarted).Subscribe(isStarted => Show(arena, isStarted, ui.LocalizationManager)),
            button.OnClick.Where(_ => arena.IsStarted).Subscribe(_ => ShowArena(data, ui.UiController)));
    }

    private void Show(IArenaFacade arena, bool isStarted, ILocalizationManager texts)
    {
        button.IsInteractable = isStarted;
        lockMark.Object.SetActive(!isStarted);
        LockedHint = isStarted ? null : texts.Format("unlocks_at_level", arena.AfterLevel + 1);
        label.Text = isStarted
            ? texts.GetLocalizedString(BUTTON_ARENA).ToUpperInvariant()
            : texts.Format(BUTTON_ARENA_LOCKED, arena.AfterLevel + 1);
        notificationDot.Object.SetActive(isStarted && HasNotification(arena));
    }

    private static bool HasNotification(IArenaFacade arena) => arena.DailyCycle.HasUnclaimedRewards()
        || arena.SeasonCycle.HasUnclaimedRewards() || (arena.Attempts.CountAttempts() > 0 && !wasOpened.Value);

    private static void ShowArena(MainLayoutData data, UiController uiController)
    {
        if (!data.LayoutRestrictionsManager.CheckLayoutAndShowRestriction<ArenaLayout>()) return;
        wasOpened.Value = true;
        uiController.LoadLayout<ArenaLayout, ArenaLayoutData>(new(data.ArenaFacade, data.ArenaRewardsShowUpController));
    }
}

using System.Reactive.Disposables;
using Skirmish.Arena;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>Opens the arena from the main menu.</summary>
public sealed class ArenaMenuButton : ModeButton
{
    // Attempts are left most of the time, so their mark ends with the first visit of the run.
    private static readonly HostLocal<bool> wasOpened = new(() => false);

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
        var caption = texts.GetLocalizedString(BUTTON_ARENA).ToUpperInvariant();
        Render(isStarted, caption, BUTTON_ARENA_LOCKED, arena.AfterLevel, texts);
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

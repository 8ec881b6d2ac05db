using System.Reactive;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>One of two saves to choose from. Each value is highlighted where this save is ahead.</summary>
public sealed class SavedProgressCard : Component
{
    public StatefulComponent level = null!, accountLevel = null!, coins = null!, diamonds = null!, syncTime = null!;
    public Control moreProgress = null!;
    public Button loadButton = null!, recommendedButton = null!;

    /// <summary>The visible one of the two buttons. Valid after <see cref="Show"/>.</summary>
    public Button ActiveButton => recommendedButton.Object.IsActiveSelf ? recommendedButton : loadButton;

    public IObservable<Unit> Clicked => loadButton.OnClick.Merge(recommendedButton.OnClick);

    public void Show(SavedProgress save, SavedProgress other)
    {
        Set(level, $"{save.Level}", save.Level > other.Level);
        Set(accountLevel, $"{save.AccountLevel}", save.AccountLevel > other.AccountLevel);
        Set(coins, $"{save.Coins:# ##0}", save.Coins > other.Coins);
        Set(diamonds, $"{save.Diamonds:# ##0}", save.Diamonds > other.Diamonds);
        Set(syncTime, GetDisplayTime(save.SyncTime), save.SyncTime > other.SyncTime);
        var isRecommended = save.Level > other.Level;
        moreProgress.Object.SetActive(isRecommended);
        recommendedButton.Object.SetActive(isRecommended);
        loadButton.Object.SetActive(!isRecommended);
    }

    /// <summary>The time since the save was uploaded. One that never was is being played now.</summary>
    /// <param name="syncTime">UTC.</param>
    internal static string GetDisplayTime(DateTime? syncTime)
    {
        var texts = TarnWrapper.LocalizationManager;
        var age = DateTime.UtcNow - syncTime ?? TimeSpan.Zero;
        var (amount, unit) = age.TotalDays >= 1 ? (age.TotalDays, TIME_D)
            : age.TotalHours >= 1 ? (age.TotalHours, TIME_H)
            : (age.TotalMinutes, TIME_M);
        return amount < 1 ? texts.GetLocalizedString(CLOUD_SAVE_TIME_NOW)
            : texts.Format(CLOUD_SAVE_TIME_AGO, $"{(int)amount}{texts.GetLocalizedString(unit)}");
    }

    private static void Set(StatefulComponent value, string text, bool isAhead)
    {
        value.SetText(TextRole.Text, text);
        value.SetState(isAhead ? StateRole.Style2 : StateRole.Style1);
    }
}

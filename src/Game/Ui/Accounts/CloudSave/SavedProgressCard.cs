using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>One of two saves to choose from. Each value is highlighted where this save is ahead.</summary>
public sealed class SavedProgressCard : Component
{
    public StatefulComponent level = null!, accountLevel = null!, coins = null!, diamonds = null!, syncTime = null!;
    public Label placeText = null!, playerText = null!;
    public Control moreProgress = null!;
    public Button loadButton = null!, recommendedButton = null!;

    /// <summary>The visible one of the two buttons. Valid after <see cref="Show"/>.</summary>
    public Button ActiveButton => recommendedButton.Object.IsActiveSelf ? recommendedButton : loadButton;

    public void Show(SavedProgress save, SavedProgress other)
    {
        Set(level, $"{save.Level}", save.Level > other.Level);
        Set(accountLevel, $"{save.AccountLevel}", save.AccountLevel > other.AccountLevel);
        Set(coins, $"{save.Coins:# ##0}", save.Coins > other.Coins);
        Set(diamonds, $"{save.Diamonds:# ##0}", save.Diamonds > other.Diamonds);
        Set(syncTime, SavedProgress.Format(save.Age), save.Age < other.Age);
        playerText.Text = save.Player;
        playerText.Object.SetActive(save.Player.Length > 0);
        placeText.Object.SetActive(save.Player.Length == 0);
        // The progress of another player is no advantage.
        var isRecommended = save.Level > other.Level && (save.Player, other.Player) == ("", "");
        moreProgress.Object.SetActive(isRecommended);
        recommendedButton.Object.SetActive(isRecommended);
        loadButton.Object.SetActive(!isRecommended);
    }

    private static void Set(StatefulComponent value, string text, bool isAhead)
    {
        value.SetText(TextRole.Text, text);
        value.SetState(isAhead ? StateRole.Style2 : StateRole.Style1);
    }
}

/*
 * Plays the quest screen from the menu through button presses and treats a claim without effect as
 * a dead end. ClaimAll first opens a shop chest if a quest still needs it, then reopens the screen
 * while the menu button shows a badge, and claims rows and chests tab by tab. Success is judged by
 * the quest goal's own state after the press, not by the views.
 */
using Skirmish.Events.Quests;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Shop.Products;

namespace Skirmish.Playtest.Players;

/// <summary>
/// Claims the completed daily and weekly quests and their chests, and opens the shop chest that a quest asks for.
/// </summary>
public sealed class QuestsPlayer(GameSession game)
{
    /// <summary>Starts and ends in the menu. Returns the number of claims.</summary>
    public int ClaimAll()
    {
        OpenChestForQuest();
        var claims = 0;
        while (game.Find<QuestsMainButton>() is { notification.IsActive: true })
        {
            var screen = Open();
            var before = claims;
            foreach (var (id, tab) in screen.TabViews)
            {
                game.Press(screen.GetTabButton(id));
                claims += ClaimTab(tab);
            }
            game.Close(screen);
            // Each pass must raise the count; otherwise a badge that stays lit would keep this
            // loop running forever.
            if (claims == before) throw new DeadEndException("The quests button has a badge, but nothing can be claimed.");
        }
        return claims;
    }

    public QuestsLayout Open()
    {
        game.Press(game.Find<QuestsMainButton>()!.Button);
        return game.Find<QuestsLayout>() ?? throw new DeadEndException("The quests do not open.");
    }

    // The only daily quest that battles do not complete.
    private void OpenChestForQuest()
    {
        // A missing list, a missing quest and a completed quest all return here, before any screen
        // is opened.
        if (game.Service<IQuestsService>().GetShownLists().FirstOrDefault()?.Quests.GetValueOrDefault("open_chest")
            is not { IsCompleted: false } quest) return;

        var go = Open().TabViews.Values.First().Quests.Single(row => row.Quest == quest).View.ActionButton;
        game.ScrollTo(go);
        game.Press(go);
        game.Wait(1);
        var price = game.Find<ChestProductView>()?.ActivePriceViews.First().Button
            ?? throw new DeadEndException("The chest quest does not lead to the shop's chests.");
        game.ScrollTo(price);
        game.Press(price);
        new CampaignPlayer(game).ReturnToMenu();
        game.Wait(1.5);
    }

    private int ClaimTab(QuestsTabView tab)
    {
        // The list is fixed before the first press: claiming clears CanClaim, so a lazy query
        // counted at the end would miss the claimed rows.
        var rows = tab.Quests.Where(row => row.Quest.CanClaim).ToList();
        foreach (var (view, quest) in rows) Claim(view.ActionButton, quest);
        // Queried only after the rows are claimed, so a chest that they make claimable is taken in
        // the same visit.
        var chests = tab.QuestMainProgressView.ProgressViews.Where(chest => chest.CurrentReward.CanClaim).ToList();
        foreach (var chest in chests) Claim(chest.ClaimButton, chest.CurrentReward);
        return rows.Count + chests.Count;
    }

    private void Claim(Button button, QuestGoal goal)
    {
        game.ScrollTo(button);
        game.Press(button);
        if (goal.CanClaim) throw new DeadEndException($"\"{goal.Id}\" cannot be claimed.");
    }
}

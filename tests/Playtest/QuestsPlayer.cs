/*
 * Plays through the quest screen as a user would and claims whatever is ready. ClaimAll opens the
 * screen with Open, goes through its tabs and passes each to ClaimTab, which claims quest rows
 * first and chests second through Claim. Where play gets stuck, a DeadEndException ends the run.
 */
using Skirmish.Events.Quests;
using Skirmish.Ui.Events.Quests;

namespace Skirmish.Playtest;

/// <summary>Claims the completed daily and weekly quests and their chests, by pointer.</summary>
public sealed class QuestsPlayer(GameSession game)
{
    /// <summary>Goes from the menu to the quests and back, if their button has a badge. Returns the number of claims.</summary>
    public int ClaimAll()
    {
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
            // A round without a claim leaves nothing to turn the badge off, so the loop could run
            // forever.
            if (claims == before) throw new DeadEndException("The quests button has a badge, but nothing can be claimed.");
        }
        return claims;
    }

    public QuestsLayout Open()
    {
        game.Press(game.Find<QuestsMainButton>()!.Button);
        return game.Find<QuestsLayout>() ?? throw new DeadEndException("The quests do not open.");
    }

    private int ClaimTab(QuestsTabView tab)
    {
        // ToList fixes the rows before the first press, as claiming changes the CanClaim that this
        // filter reads.
        var rows = tab.Quests.Where(row => row.Quest.CanClaim).ToList();
        foreach (var (view, quest) in rows) Claim(view.ActionButton, quest);
        // Evaluated after the rows are claimed, so a chest that those claims make ready is
        // included.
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

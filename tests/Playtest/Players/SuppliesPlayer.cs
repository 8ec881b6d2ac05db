using Skirmish.Events.Quests;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Playtest.Players;

/// <summary>Claims the completed cells and chests of the front-line supplies, by pointer.</summary>
public sealed class SuppliesPlayer(GameSession game)
{
    /// <summary>Goes from the menu to the grid and back, if its button has a badge. Returns the number of claims.</summary>
    public int ClaimAll()
    {
        if (game.Find<FrontLineSuppliesMainButton>()?.view.GetObject(ObjectRole.Notification).Object.IsActive != true) return 0;
        var screen = Open();
        var claims = 0;
        // A reward can complete another cell.
        for (; screen.Cells.FirstOrDefault(cell => cell.Quest.CanClaim) is ({ } view, { } quest); claims++)
        {
            game.Press(view.CellButton);
            if (game.Find<QuestInfoLayout>() is { } popup) game.Press(popup.ClaimButton);
            FollowTutorial();
            ThrowIfUnclaimed(quest);
        }
        for (; screen.Chests.FirstOrDefault(chest => chest.Quest.CanClaim) is ({ } view, { } quest); claims++)
        {
            game.Press(view.CellButton);
            ThrowIfUnclaimed(quest);
        }
        game.Close(screen);
        return claims + ClaimAll();
    }

    public FrontLineSuppliesLayout Open()
    {
        game.Press(game.Find<FrontLineSuppliesMainButton>()!.Button);
        return game.Find<FrontLineSuppliesLayout>() ?? throw new DeadEndException("The supplies do not open.");
    }

    // The first completed row starts a tutorial, which accepts only a click on the row's chest.
    private void FollowTutorial()
    {
        game.Wait(1.5);
        new CampaignPlayer(game).DismissScreensUntil(() => game.Find<TutorialGraphicRaycaster>() == null);
    }

    private static void ThrowIfUnclaimed(Quest quest)
    {
        if (quest.CanClaim) throw new DeadEndException($"\"{quest.Id}\" of the supplies cannot be claimed.");
    }
}

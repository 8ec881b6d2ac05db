/*
 * Plays the first battles of the campaign with the keyboard or the pointer, as usesKeyboard says.
 */
using Skirmish.Playtest.Players;

namespace Skirmish.Game.Tests.App;

public sealed class FirstLevelsJourneyTests : MenuJourneyTest
{
    /// <summary>On the battlefield, the pointer sends the squads in both cases.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_reaches_level_3_with_one_input_device(bool usesKeyboard)
    {
        Start(usesKeyboard);
        // The loop also stops at a logged error, so a broken battle fails the check below instead
        // of repeating.
        var player = new CampaignPlayer(Game);
        while (Me.CurrentLevelIndex < 3 && Game.Errors.Count == 0) player.PlayNextBattle();
        player.ReturnToMenu();
        Assert.Equal(3, Me.CurrentLevelIndex);
    }
}

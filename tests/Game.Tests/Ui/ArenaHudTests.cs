/*
 * Checks that the arena screen prints a six-digit combat power in full, by opening it with one
 * made-up member on both sides and reading the player's label.
 */
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class ArenaHudTests : ScreenTest
{
    [Fact]
    public void Combat_power_is_not_abbreviated()
    {
        var icon = Game.Get<IProfileManager>().Icon.IconId;
        var member = new ViewLeaderboardMemberData(
            "", "", icon, 1, 0, CombatPower: 123_456, false, new Dictionary<UnitType, UpgradedUnitData>(), null);
        var hud = Game.Open<ArenaCoreLayout, ArenaCoreLayoutData>(new(member, member, 0));
        // The expected text has no group separator either, so the number is compared digit by
        // digit.
        Assert.Equal("123456", hud.view.GetInnerComponent(InnerComponentRole.Player).GetText(TextRole.CombatPower).Text.Text);
    }
}

/*
 * Starts the game with a broken idle_incomes section and checks that it yields one logged error,
 * no incomes and a notification that stays off. SetSection has to come before Start, which is when
 * the section is read.
 */
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Notifications;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class PatrolSectionTests : JourneyTest
{
    [Theory]
    [InlineData("{}", "'values'")]
    [InlineData("\"nonsense\"", "")]
    [InlineData("{values:[{id:'patrol',speedUp:{},maxDurationSeconds:60,enableConditions:[{key:'after_level',level:1}]}]}",
        "'incomes'")]
    [InlineData("{values:[{id:'patrol',speedUp:{},maxDurationSeconds:60,enableConditions:[{key:'after_level',level:1}],"
        + "incomes:[{startValue:1,reward:{key:'random_rarity_token',amount:1,rareType:'Common'}}]}]}", "'reward' of 'patrol'")]
    public void Unusable_section_is_logged_once_and_leaves_no_income(string json, string logged)
    {
        // The cases break the section at different depths: no values, text in place of an object,
        // an entry without incomes, and an income whose reward cannot be used.
        SetSection("idle_incomes", json);
        Start();
        var error = Assert.Single(Errors, text => text.Contains("config/idle_incomes.json"));
        Assert.True(error.Contains(logged), error);
        Assert.Empty(Get<IIdleIncomeService>().GetAll());
        Assert.False(Get<INotificationsService>().Get("auto_battler_idle_income").Value);
    }
}

/*
 * Plays through player progress in a running game: rewards, upgrades, squad changes, enemy power
 * and the profile. A test may first replace config sections or plant a save, then starts the game,
 * acts through the user service and reads the outcome from the current user. Where persistence
 * matters it restarts the game and checks again, so the values must have come from storage.
 * Sections and saves have to be set before the start or restart that is meant to read them.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Game.Tests.Data;

public sealed class UserServiceTests : JourneyTest
{
    /// <summary>
    /// Looked up on each use, so that after a restart the tests talk to the manager the user
    /// service holds then.
    /// </summary>
    private IProfileManager Profile => UserService.ProfileManager;

    /// <summary>
    /// Writes the save during host setup, before the game reads it. Parsing first allows the short
    /// notation with bare names and single quotes in the tests, while the stored text is regular
    /// JSON.
    /// </summary>
    private void StartWithSave(string user) => Start(host => host.Preferences.SetString(
        "tarn.storage.user_data", new JObject { ["data"] = new JObject { ["user"] = JObject.Parse(user) } }.ToString()));

    /// <summary>
    /// One token makes the unit owned at level 0, where it cannot join the squad yet. The upgrade
    /// to the first level is what makes it usable; it does not put the unit into the squad.
    /// </summary>
    private void Unlock(string id)
    {
        UserService.AddReward(new TokenReward(1, id), "");
        Assert.False(UserService.TryUseUnit(id).IsSwapped);
        Assert.True(UserService.TryUpgradeUnitToFirstLevel(id).IsUpgraded);
    }

    [Fact]
    public void New_player_wins_upgrades_changes_the_squad_and_keeps_it_all_after_a_restart()
    {
        Start();
        Assert.Equal(["Tank"], Db.Instance.User.Value.SelectedUserUnits);
        Assert.Single(Db.Instance.AbilitiesStorage.Abilities);
        var nickname = Profile.Nickname;
        Assert.Matches(@"^Player\d{5}$", nickname);

        for (var i = 0; i < 3; i++) UserService.CompleteLevel(isTutorial: true);
        // Read before the upgrade, because the current price moves on with the unit's level and
        // the experience check below needs the old one.
        var price = DataServiceFactory.UnitUpgradeService.CurrentUnitState(Me.UserUnits["Tank"]);
        UserService.AddReward(new TokenReward(price.TokenPrice.Amount, "Tank"), "");
        // The tokens are complete but the coins are missing, so the upgrade must be refused
        // without using up the tokens.
        Assert.False(UserService.TryUpgradeUnit("Tank").IsUpgraded);
        // Covers the price exactly and adds a bonus of 5, which is the balance expected after the
        // restart.
        UserService.AddReward(new CoinReward(price.CoinsPrice.Value, bonusAmount: 5), "");
        Assert.True(UserService.TryUpgradeUnit("Tank").IsUpgraded);
        Assert.Equal(price.ExpReward.Amount, Me.AccountLevelData.Experience);

        Unlock("Helicopter");
        Unlock("Badger");
        // The helicopter takes a free place, so no replaced unit is named. The badger pushes out
        // the tank and takes over its position, which is why it comes first in the saved squad.
        Assert.Equal(new UseUnitResult(true, "Helicopter", ""), UserService.TryUseUnit("Helicopter"));
        Assert.Equal(new UseUnitResult(true, "Badger", "Tank"), UserService.TryUseUnit("Badger"));
        Get<IDebugService>().ChangeOverlayState("FPS", false);

        Restart();
        Assert.Equal((4, 5, nickname), (Me.CurrentLevelIndex, Me.Coins, Profile.Nickname));
        Assert.Equal(new UserUnit("Tank", 2, 0), Me.UserUnits["Tank"]);
        Assert.Equal(["Badger", "Helicopter"], Me.SelectedUserUnits);
        Assert.Equal([new UserLevelChest(3)], Me.AvailableLevelChests.LevelChests);
        Assert.False(Get<IDebugService>().IsConcreteOverlayEnabled("FPS"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Currencies_stay_in_range_and_earlier_copies_do_not_change()
    {
        Start();
        // Keeps the user as it was before the rewards, to show later that updates produce a new
        // user instead of changing this one.
        var before = Me;
        UserService.AddReward(new CoinReward(-500), "");
        UserService.AddReward(new TokenReward(3, "Tank"), "");
        // Adding the largest int twice would wrap to a negative number; the balance must stop at
        // the maximum. In the same way the negative coin reward stops at 0.
        for (var i = 0; i < 2; i++) UserService.AddReward(new DiamondReward(int.MaxValue), "");
        Assert.Equal((0, int.MaxValue), (Me.Coins, Me.Diamonds));
        Assert.Equal((0, 0), (before.Diamonds, before.UserUnits["Tank"].Tokens));
        Assert.Throws<InvalidDataException>(() => UserService.AddReward(new ArenaCoinsReward(1), ""));
    }

    [Fact]
    public void Ability_uses_a_charge_first_then_coins()
    {
        // The saved price of 1 acts as one stored charge and not as a cost in coins. The first use
        // takes it and leaves 60 coins, the second pays 50, and the third fails with 10 left.
        StartWithSave("{coins: 60, userCommanders: [{id: 'test', userCommanderAbilities: [{name: 'Rocket', price: 1}]}]}");
        // The query is lazy and each enumeration would use the ability again, so it is enumerated
        // just once, by ToArray. Within each pair the use runs before the coins are read.
        var uses = Enumerable.Range(0, 3)
            .Select(_ => (Host.Run(() => UserService.UseAbility(new() { Name = "Rocket", Price = 50 })), Me.Coins));
        Assert.Equal([(true, 60), (true, 10), (false, 10)], uses.ToArray());
    }

    /// <summary>
    /// Covers names that are unknown, empty, null, repeated or not owned. Waterfowl is carried over
    /// as Hovercraft with its level. Zeppelin leaves the squad but stays among the owned units.
    /// Otter at level 0 cannot fill an empty squad, so Tank does, and a player without any usable
    /// unit receives Tank at level 1. Of two Tank entries the one at level 2 remains, and Badger
    /// keeps the place that both compete for.
    /// </summary>
    [Theory]
    [InlineData("'Waterfowl','Tank'", "{id:'Waterfowl',level:3,tokens:40},{id:'Tank',level:1}", "Tank Hovercraft",
        "Hovercraft3 Tank1")]
    [InlineData("'Zeppelin','','Otter'", "{id:'Zeppelin',level:4},{id:'Otter',level:2}", "Otter", "Zeppelin4 Otter2")]
    [InlineData("'Zeppelin',null", "{id:'Zeppelin',level:4}", "Tank", "Zeppelin4 Tank1")]
    [InlineData("", "{id:'Otter'},{id:'Tank',level:5},{id:'Badger',level:1}", "Tank", "Otter0 Tank5 Badger1")]
    [InlineData("'Badger','Tank','Swift'", "{id:'Tank',level:1},{id:'Tank',level:2},{id:'Badger',level:1}", "Badger",
        "Tank2 Badger1")]
    public void Save_with_an_invalid_squad_starts_and_keeps_unknown_units(string squad, string units, string newSquad,
        string kept)
    {
        StartWithSave($"{{selectedUserUnits: [{squad}], allUserUnits: {{units: [{units}]}}}}");
        Assert.False(UserService.TryUpgradeUnit("Zeppelin").IsUpgraded || UserService.TryUseUnit("Zeppelin").IsSwapped);
        UserService.CompleteLevel(isTutorial: true);
        // Each member of the repaired squad must yield a unit for battle, so the counts have to
        // agree.
        Assert.Equal(newSquad.Split(' ').Length, Get<IUserGameProfileService>().Create(new(true)).ModifiedUnits.Count);

        Restart();
        Assert.Equal(newSquad.Split(' '), Me.SelectedUserUnits);
        Assert.Equal(kept.Split(' '), Me.AllUserUnits.Values.Select(unit => $"{unit.Id}{unit.Level}"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The save has a level 4 tank but no account data, so the tokens for levels 2 to 4 are
    /// credited at 30 experience each. Reaching account level 3 uses up 100 + 200 of that, hence
    /// the 300 subtracted. The extra restart would reveal a second credit.
    /// </summary>
    [Fact]
    public void Upgrades_of_a_save_without_an_account_level_are_credited_once()
    {
        SetSection("account_level_settings", """
            { "levelUpgradeInfo": [{}, { "experienceAmount": 100 }, { "experienceAmount": 200 }],
              "experienceByRareType": [{ "rareType": 0, "amount": 30 }] }
            """);
        StartWithSave("{selectedUserUnits: ['Tank'], allUserUnits: {units: [{id: 'Tank', level: 4}]}}");
        Restart();
        var tokens = DataServiceFactory.UnitUpgradeService.TargetUnitState("Tank", 1, 4).TokenPrice.Amount;
        Assert.Equal(new UserAccountLevelData(3, 30 * tokens - 300), Me.AccountLevelData);
    }

    [Fact]
    public void Enemy_power_follows_results_and_resets_when_the_squad_grows()
    {
        // With this setting each unit in the squad adds 500 power, which makes the thresholds
        // below easy to follow.
        SetSection("combat_power_settings", """{ "unitAbilityCoefficient": 500 }""");
        SetSection("dynamic_complexity", """
            { "startCombatPowerPercents": 2, "powerIncreasePerWinPercents": 1.25, "powerIncreasePerLosePercents": 0.5,
              "combatPowerDifferenceBetweenLevels": 500 }
            """);
        StartWithSave("{allUserUnits: {units: [{id: 'Badger', level: 1}]}}");
        var changes = new List<DynamicComplexityChanged>();
        Host.Broker.Receive<DynamicComplexityChanged>().Subscribe(changes.Add);

        UserService.CompleteLevel(isTutorial: true);
        UserService.LoseLevel();
        // The first unit raises the squad's power by exactly the threshold, which is not enough.
        foreach (var id in (string[])["Otter", "Swift"])
        {
            Unlock(id);
            UserService.TryUseUnit(id);
        }
        // Enemy power starts at twice the squad's 500. The win gives 1000 × 1.25 = 1250 and the
        // loss halves that to 625. Otter raises the squad to 1000 without an event; Swift raises
        // it to 1500, more than 500 above the last reference, and enemy power restarts at 1500 × 2
        // = 3000.
        Assert.Equal(
            [
                new(500, true, DynamicComplexityChangedReason.win, 1000, 1250),
                new(500, false, DynamicComplexityChangedReason.lose, 1250, 625),
                new(1500, false, DynamicComplexityChangedReason.increase_power, 625, 3000),
            ],
            changes);
    }

    /// <summary>
    /// The nearest float to 1.05 is slightly below it. A product in float rounds back to 1050, but
    /// widening the factor to double first would give 1049 after truncation. The other cases tell
    /// truncation from rounding: 199.995 becomes 199 and 750.75 becomes 750.
    /// </summary>
    [Theory]
    [InlineData(1000, "1.05", 1050)]
    [InlineData(199, "1.005", 199)]
    [InlineData(1001, "0.75", 750)]
    public void Enemy_power_is_scaled_in_single_precision_and_truncated(int power, string factor, int expected)
    {
        SetSection("combat_power_settings", $"{{unitAbilityCoefficient: {power}}}");
        SetSection("dynamic_complexity", $"{{startCombatPowerPercents: 1, powerIncreasePerWinPercents: {factor}}}");
        StartWithSave("{allUserUnits: {units: [{id: 'Badger', level: 1}]}}");
        UserService.CompleteLevel(isTutorial: true);
        Assert.Equal(expected, UserService.CurrentEnemyCombatPower().CombatPower);
    }

    /// <summary>
    /// Each level takes its price from the experience and the rest carries over: 250 - 100 leaves
    /// 150, too little for the 200 of level 3. From 50 the 300 make 350, which pays for both levels
    /// and leaves 50. At the last level nothing is deducted any more.
    /// </summary>
    [Fact]
    public void Experience_pays_for_successive_levels_and_accumulates_at_the_last()
    {
        SetSection("account_level_settings", "{levelUpgradeInfo: [{}, {experienceAmount: 100}, {experienceAmount: 200}]}");
        Start();
        Assert.Equal(new(2, 150), Profile.AddExperience(250, new(1, 0)));
        Assert.Equal(new(3, 50), Profile.AddExperience(300, new(1, 50)));
        Assert.Equal(new(3, 9000), Profile.AddExperience(9000, new(3, 0)));
    }

    [Fact]
    public void Some_shipped_avatars_are_open_from_the_start_and_all_can_be_unlocked()
    {
        Start();
        // A local function and not a stored list, so the second call sees the icons opened in
        // between. The order is that of the icon storage, and the final check expects the atlas
        // order to match it.
        string[] Open() => [.. Get<IProfileIconsStorage>().GetAll().Select(icon => icon.IconId).Where(Profile.CanApplyIcon)];
        Assert.Equal(["Default", "Badger", "Swift", "Otter", "Beacon"], Open());
        Host.Run(() => UserService.SetLevelIndex(100, isTutorial: false));
        UserService.AddReward(new AccountLevelExpReward(1_000_000), "");
        // Level progress and account experience do not cover this icon, so it is handed over as a
        // reward.
        Get<IRewardsService>().Receive(new ProfileIconReward { Id = "Skull" }, "");
        Assert.Equal(Host.Assets.Get<SpriteAtlas>("UserIcons").Select(sprite => sprite.Name), Open());
    }

    [Fact]
    public void Nickname_is_validated()
    {
        Start();
        // Letters of other scripts, digits and underscores are allowed, from 3 to 12 characters;
        // "Twelve_12345" has exactly 12.
        Assert.All(["abc", "Twelve_12345", "Игрок1", "玩家一1"], name => Assert.True(Profile.IsNicknameValid(name)));
        // The last name guards against a pattern ending in $, which would also match before a
        // final line break.
        Assert.All(
            ["ab", "Thirteen_1234", "a b c", "a-b", "   ", "abc\n"],
            name => Assert.Throws<InvalidDataException>(() => Profile.SetNickname(name)));
    }

    [Fact]
    public void Unlocked_avatar_is_announced_once_and_falls_back_when_removed()
    {
        SetSection("profile_settings", """
            { "profileIconSettings": [{ "iconId": "Star", "openCondition": { "key": "after_level", "level": 2 } }] }
            """);
        Start();
        // At the start the icon is locked: there is nothing to announce, and choosing it throws.
        Assert.False(Profile.CheckNewIconOpened());
        Assert.Throws<InvalidOperationException>(() => Profile.SetIcon("Star"));

        for (var i = 0; i < 3; i++) UserService.CompleteLevel(isTutorial: true);
        Assert.True(Profile.CheckNewIconOpened());
        // The announcement stays pending until it is marked as shown, and that mark must survive
        // the restart.
        Profile.SetIconsShown();
        Profile.SetIcon("Star");
        Restart();
        Assert.Equal((false, "Star"), (Profile.CheckNewIconOpened(), Profile.Icon.IconId));

        // The saved choice now names an icon that the configuration no longer opens, so the
        // profile must return to the default without announcing anything.
        SetSection("profile_settings", "{}");
        Restart();
        Assert.Equal((false, "Default"), (Profile.CheckNewIconOpened(), Profile.Icon.IconId));
    }
}

/*
 * Checks how a building gains and loses power, changes owner, plays sounds and shows its state.
 * Most tests create a building through the Building helper, which writes damage and owner changes
 * to the event log, and use FakeInvader to deliver a capture without a moving squad. Time is
 * advanced in frames, 60 to a second, because growth and decay happen once per second. One test
 * opens a complete level to compare labels and colours there.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Framework.Audio;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class OccupiedTests : GameTest
{
    private static readonly Owner player = new("player"), red = new("red"), neutral = new("neutral");

    [Fact]
    public void Power_grows_and_decays_toward_the_maximum()
    {
        var (weak, strong, unowned) = (Building(player, 47), Building(red, 52), Building(neutral, 60));
        // The arguments are the maximum 50, growth 2 and decay 1 per second. The player's 47
        // therefore goes to 49 and then stops at 50 instead of 51, red's 52 falls by one a second,
        // and the neutral 60 stays as it is.
        foreach (var building in new[] { weak, strong, unowned }) building.Initialize(50, 2, 1);

        // One frame short of a second nothing has changed in number, yet the bar is already above
        // 47 / 50 = 0.94, since it fills between two growth steps.
        Host.Step(59);
        Assert.Equal((47, 52, 60), (weak.Power.Value, strong.Power.Value, unowned.Power.Value));
        Assert.InRange(weak.powerView.fillSprite!.FillAmount, 0.95f, 0.99f);
        Host.Step();
        Assert.Equal((49, 51, 60), (weak.Power.Value, strong.Power.Value, unowned.Power.Value));
        Assert.Equal(("49", false), (weak.powerView.powerText.Text, weak.powerView.maxText.IsActive));
        Host.Step(180);
        Assert.Equal((50, 50, 60), (weak.Power.Value, strong.Power.Value, unowned.Power.Value));
        Assert.True(weak.powerView.maxText.IsActive);
        // Only decay is reported as damage, so the growing building adds nothing to the log.
        Assert.Equal(["red -1 ConcreteDamage 1", "red -1 ConcreteDamage 1"], EventLog);

        // Growth starts when a neutral building is captured and stops when a building is disposed.
        unowned.Capture(new FakeInvader(red, 63));
        weak.Dispose();
        weak.Spent(50);
        Host.Step(120);
        // Red takes the building with 63 - 60 = 3 and grows for two seconds at 2, which gives 7.
        // The disposed building stays at 0.
        Assert.Equal((0, 7), (weak.Power.Value, unowned.Power.Value));
        Assert.False(weak.CanSpent);
    }

    [Fact]
    public void Excess_power_decays_even_without_growth()
    {
        var (high, low) = (Building(player, 12), Building(player, 3));
        foreach (var building in new[] { high, low })
        {
            // The flag is cleared before Initialize. It stops growth, so 3 stays 3, but not decay,
            // so 12 still falls to the maximum of 10.
            building.canPowerGrowth = false;
            building.Initialize(10, 1, 1);
        }
        Host.Step(300);
        Assert.Equal((10, 3), (high.Power.Value, low.Power.Value));
    }

    /// <summary>
    /// A tie of 7 against 7 empties the building but leaves its owner. With 8 the loss is capped at
    /// the 7 present and the last attacker takes over. An empty building changes hands without a
    /// damage event, and reinforcements of 30 raise 45 to 75 silently.
    /// </summary>
    [Theory]
    [InlineData("red", 7, 7, "player", 0, "player -7 PowerDamage 7")]
    [InlineData("red", 8, 7, "red", 1, "player -7 PowerDamage 8, now red")]
    [InlineData("red", 3, 7, "player", 4, "player -3 PowerDamage 3")]
    [InlineData("red", 3, 0, "red", 3, "now red")]
    [InlineData("player", 30, 45, "player", 75, "")]
    public void Friendly_squads_reinforce_and_enemy_squads_attack(
        string invader, int squad, int power, string owner, int expectedPower, string events)
    {
        var building = Building(player, power);
        building.Initialize(100, 1, 1);
        // These 50 frames and the 10 after the capture make one full second, so power grows by 1
        // unless the capture restarted the timer.
        Host.Step(50);
        building.Capture(new FakeInvader(new Owner(invader), squad));
        Assert.Equal((new Owner(owner), expectedPower, events),
            (building.Owner, building.Power.Value, string.Join(", ", EventLog)));

        // An attack resets the growth timer.
        Host.Step(10);
        Assert.Equal(invader == "player" ? expectedPower + 1 : expectedPower, building.Power.Value);
    }

    [Fact]
    public void Damage_reduces_power_and_only_occupation_damage_captures()
    {
        Hit(10, new BurningConcreteDamage(12.9f), 0, "player -10 BurningConcreteDamage 12.9");
        // A building rounds 2.9 up to a loss of 3, and the call above shows the loss capped at the
        // 10 present. The event still carries the unrounded damage value.
        Hit(10, new BurningConcreteDamage(2.9f), 7, "player -3 BurningConcreteDamage 2.9");
        Hit(10, new InstantKillDamage(), 0, "player -10 InstantKillDamage 0");
        // A miss, and any hit on a building that is already at 0, must leave the log empty.
        Hit(10, new MissDamage(), 10);
        Hit(0, new ConcreteDamage(5), 0);
        Hit(10, new InstantKillWithOccupationDamage(red), 0, "player -10 InstantKillWithOccupationDamage 0", "now red");
        // Occupation damage announces an owner even when that owner already holds the building.
        Hit(10, new InstantKillWithOccupationDamage(player), 0, "player -10 InstantKillWithOccupationDamage 0", "now player");

        void Hit(int power, IDamage damage, int expectedPower, params string[] events)
        {
            EventLog.Clear();
            var building = Building(player, power);
            building.TakeDamage(damage, null);
            Assert.Equal((expectedPower, string.Join(", ", events)), (building.Power.Value, string.Join(", ", EventLog)));
        }
    }

    [Theory]
    [InlineData("player", "player", "building_reinforced")]
    [InlineData("red", "player", "building_captured")]
    [InlineData("player", "red", "building_lost")]
    [InlineData("red", "violet", null)]
    [InlineData("red", "red", null)]
    public void Sounds_play_only_for_the_players_buildings(string owner, string invader, string? expectedSound)
    {
        var audio = new AudioData();
        foreach (var key in new[] { "building_reinforced", "building_captured", "building_lost" })
            audio.Audio[key] = new AudioWrapper { CanPlayMultiple = false };
        GlobalAudioManager.SetSettings(audio);
        // Each sound is played once to get hold of its source and then stopped. As the sounds may
        // not play multiple times, a later play uses the same source, and IsPlaying tells which
        // one the capture started.
        var voices = audio.Audio.Keys.ToDictionary(key => key, key => new AudioKey(key).Play().CurrentAudioSource!);
        foreach (var voice in voices.Values) voice.Stop();

        Building(new Owner(owner), 1).Capture(new FakeInvader(new Owner(invader), 5));
        // If nothing plays, SingleOrDefault returns an empty pair whose key is null, which matches
        // the null cases. Two sounds at once would throw.
        Assert.Equal(expectedSound, voices.SingleOrDefault(voice => voice.Value.IsPlaying).Key);
    }

    [Fact]
    public void Label_and_colours_follow_power_and_owner_in_a_level()
    {
        var level = Host.Run(() => SingleLevel.Open("two_enemies"));
        // The lookup is built at once, so its groups keep the owners from before the capture
        // below.
        var owned = level.Map.Buildings.Values.ToLookup(building => building.Owner, building => building.occupied);
        var (own, unowned) = (owned[player].First(), owned[neutral].First());
        var before = ColorsOf(unowned);
        var start = own.Power.Value;
        Host.Step(60 * 5);
        Assert.Equal((before, $"{start + 5}"), (ColorsOf(unowned), own.powerView.powerText.Text));

        // Sending 7 more than the defenders leaves exactly 7, whatever power the level gives the
        // neutral building.
        unowned.Capture(new FakeInvader(player, unowned.Power.Value + 7));
        Assert.Equal((ColorsOf(own), "7"), (ColorsOf(unowned), unowned.powerView.powerText.Text));
        Assert.NotEqual(before, ColorsOf(unowned));

        (Color Plate, Color Roof) ColorsOf(OccupiedComponent building) =>
            (building.occupiedOwnerView.backgroundSprites[0].Color, building.Object.FindInChildren<Model>()!.Tint);
    }

    /// <summary>
    /// The subscriptions come after both Initialize calls, so the starting owner and power do not
    /// appear in the log. Formatting is culture-independent because the tests compare values such
    /// as 12.9 as text.
    /// </summary>
    private OccupiedComponent Building(Owner owner, int power)
    {
        var building = Host.Assets.Instantiate<OccupiedComponent>("Map/TankFactory.prefab");
        building.Initialize(owner);
        building.Initialize(power);
        building.Subscribe<DamageData>(loss => EventLog.Add(FormattableString.Invariant(
            $"{building.Owner} {loss.Value} {loss.Damage.GetType().Name} {loss.Damage.Value}")));
        building.Subscribe<Owner>(newOwner => EventLog.Add($"now {newOwner}"));
        return building;
    }

    /// <summary>
    /// Stands in for a squad and is its own owner object. Invade captures at once, and the
    /// subscriptions return the invader itself, whose Dispose does nothing, so no invasion events
    /// are ever sent.
    /// </summary>
    private sealed class FakeInvader(Owner owner, int size) : IInvader, IOwner
    {
        public Owner Owner => owner;
        IOwner IInvader.Owner => this;
        public IDamage GetDamage(IOccupied occupied) => new PowerDamage(size);
        public void Initialize(AttackPath attackPath, ISquad squad, EffectsContainer<IBuff> buffs) { }
        public void Invade(IOccupied occupied) => occupied.Capture(this);
        public IDisposable Subscribe(IObserver<StartInvadeData> observer) => this;
        public IDisposable Subscribe(IObserver<CompleteInvadeData> observer) => this;

        public void Dispose()
        {
        }
    }
}

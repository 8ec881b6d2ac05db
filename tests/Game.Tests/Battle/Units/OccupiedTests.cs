using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;
using Skirmish.Framework.Audio;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class OccupiedTests : GameTest
{
    private static readonly Owner player = new("player"), red = new("red"), neutral = new("neutral");

    [Fact]
    public void Power_grows_to_its_maximum_and_melts_down_to_it()
    {
        var (weak, strong, free) = (Building(player, 47), Building(red, 52), Building(neutral, 60));
        foreach (var building in new[] { weak, strong, free }) building.Initialize(50, 2, 1);

        Host.Step(59);
        Assert.Equal((47, 52, 60), (weak.Power.Value, strong.Power.Value, free.Power.Value));
        Assert.InRange(weak.powerView.fillSprite!.FillAmount, 0.95f, 0.99f);
        Host.Step();
        Assert.Equal((49, 51, 60), (weak.Power.Value, strong.Power.Value, free.Power.Value));
        Assert.Equal(("49", false), (weak.powerView.powerText.Text, weak.powerView.fullRim.IsActive));
        Host.Step(180);
        Assert.Equal((50, 50, 60), (weak.Power.Value, strong.Power.Value, free.Power.Value));
        Assert.True(weak.powerView.fullRim.IsActive);
        Assert.Equal(["red -1 ConcreteDamage 1", "red -1 ConcreteDamage 1"], Told);

        // It begins as soon as it belongs to somebody, and ends with the level.
        free.Capture(new Squad(red, 63));
        weak.Dispose();
        weak.Spent(50);
        Host.Step(120);
        Assert.Equal((0, 7), (weak.Power.Value, free.Power.Value));
        Assert.False(weak.CanSpent);
    }

    [Fact]
    public void A_building_that_cannot_grow_still_loses_what_is_too_much()
    {
        var (high, low) = (Building(player, 12), Building(player, 3));
        foreach (var building in new[] { high, low })
        {
            building.canPowerGrowth = false;
            building.Initialize(10, 1, 1);
        }
        Host.Step(300);
        Assert.Equal((10, 3), (high.Power.Value, low.Power.Value));
    }

    [Theory]
    [InlineData("red", 7, 7, "player", 0, "player -7 PowerDamage 7")]
    [InlineData("red", 8, 7, "red", 1, "player -7 PowerDamage 8, now red")]
    [InlineData("red", 3, 7, "player", 4, "player -3 PowerDamage 3")]
    [InlineData("red", 3, 0, "red", 3, "now red")]
    [InlineData("player", 30, 45, "player", 75, "")]
    public void Friends_make_a_building_stronger_and_others_fight_for_it(
        string arrives, int squad, int power, string owner, int left, string events)
    {
        var building = Building(player, power);
        building.Initialize(100, 1, 1);
        Host.Step(50);
        building.Capture(new Squad(new Owner(arrives), squad));
        Assert.Equal((new Owner(owner), left, events), (building.Owner, building.Power.Value, string.Join(", ", Told)));

        // A fight starts the time to the next point anew.
        Host.Step(10);
        Assert.Equal(arrives == "player" ? left + 1 : left, building.Power.Value);
    }

    [Fact]
    public void Shots_weaken_a_building_and_only_an_occupation_takes_it()
    {
        Hit(10, new BurningConcreteDamage(12.9f), 0, "player -10 BurningConcreteDamage 12.9");
        Hit(10, new BurningConcreteDamage(2.9f), 7, "player -3 BurningConcreteDamage 2.9");
        Hit(10, new InstantKillDamage(), 0, "player -10 InstantKillDamage 0");
        Hit(10, new MissDamage(), 10);
        Hit(0, new ConcreteDamage(5), 0);
        Hit(10, new InstantKillWithOccupationDamage(red), 0, "player -10 InstantKillWithOccupationDamage 0", "now red");
        Hit(10, new InstantKillWithOccupationDamage(player), 0, "player -10 InstantKillWithOccupationDamage 0", "now player");

        void Hit(int power, IDamage damage, int left, params string[] events)
        {
            Told.Clear();
            var building = Building(player, power);
            building.TakeDamage(damage, null);
            Assert.Equal((left, string.Join(", ", events)), (building.Power.Value, string.Join(", ", Told)));
        }
    }

    [Theory]
    [InlineData("player", "player", "building_reinforced")]
    [InlineData("red", "player", "building_captured")]
    [InlineData("player", "red", "building_lost")]
    [InlineData("red", "violet", null)]
    [InlineData("red", "red", null)]
    public void The_player_hears_what_becomes_of_buildings(string owner, string arrives, string? heard)
    {
        var audio = new AudioData();
        foreach (var key in new[] { "building_reinforced", "building_captured", "building_lost" })
            audio.Audio[key] = new AudioWrapper { CanPlayMultiple = false };
        GlobalAudioManager.SetSettings(audio);
        var voices = audio.Audio.Keys.ToDictionary(key => key, key => new AudioKey(key).Play().CurrentAudioSource!);
        foreach (var voice in voices.Values) voice.Stop();

        Building(new Owner(owner), 1).Capture(new Squad(new Owner(arrives), 5));
        Assert.Equal(heard, voices.SingleOrDefault(voice => voice.Value.IsPlaying).Key);
    }

    [Fact]
    public void On_a_played_level_number_and_colours_tell_who_has_how_much()
    {
        var level = Host.Run(() => SingleLevel.Open("enemies"));
        var owned = level.Map.Buildings.Values.ToLookup(building => building.Owner, building => building.occupied);
        var (own, free) = (owned[player].First(), owned[neutral].First());
        var (before, start) = (Seen(free), own.Power.Value);
        Host.Step(60 * 5);
        Assert.Equal((before, $"{start + 5}"), (Seen(free), own.powerView.powerText.Text));

        free.Capture(new Squad(player, free.Power.Value + 7));
        Assert.Equal((Seen(own), "7"), (Seen(free), free.powerView.powerText.Text));
        Assert.NotEqual(before, Seen(free));

        (Color Plate, Color Roof) Seen(OccupiedComponent building) =>
            (building.occupiedOwnerView.backgroundSprites[0].Color, building.Object.Find<Model>()!.Tint);
    }

    private OccupiedComponent Building(Owner owner, int power)
    {
        var building = Host.Assets.Instantiate<OccupiedComponent>("Map/TankFactory.prefab");
        building.Initialize(owner);
        building.Initialize(power);
        building.Subscribe<DamageData>(loss =>
            Told.Add(FormattableString.Invariant($"{building.Owner} {loss.Value} {loss.Damage.GetType().Name} {loss.Damage.Value}")));
        building.Subscribe<Owner>(now => Told.Add($"now {now}"));
        return building;
    }

    private sealed class Squad(Owner owner, int size) : IInvader, IOwner
    {
        public Owner Owner => owner;
        IOwner IInvader.Owner => this;
        public IDamage GetDamage(IOccupied occupied) => new PowerDamage(size);

        public void Dispose()
        {
        }
    }
}

using Skirmish.Templates;
using Skirmish.Templates.AutoBattle;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Models;
using static Skirmish.Templates.AutoBattle.BattlefieldEffects;
using static Skirmish.Templates.AutoBattle.BattlefieldUnits;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Gallery.Samples;

/// <summary>
/// The scenes of the auto-battle, for its screens to be shown over them. All numbers are invented, and nothing moves by rules.
/// </summary>
internal static class AutoBattleSample
{
    [Template("AutoBattle/Fight")]
    private static void Fight(Scene scene)
    {
        Host.Current.World.WorldEnvironment = Battlefield.Environment();
        scene.Has(Battlefield.Ground(), Battlefield.Camera());

        Vector3 bastion = new(0.2f, 0, 2.3f), glacier = new(-3.9f, 0, 3.2f), volcano = new(3.7f, 0, 4.4f),
            tempest = new(-1.7f, 0, 5.4f), prism = new(1.4f, 0, 6.9f), badger = new(4.7f, 0, 0.9f);
        Vector3 anvil = new(1.2f, 0, -3.3f), breaker = new(4.1f, 0, -2.3f), conductor = new(-1.6f, 0, -6.2f),
            comet = new(-4.2f, 0, -3.6f), maelstrom = new(-1.7f, 0, -1.7f), titan = new(1.9f, 0, -7);
        scene.Has(
            Vehicle("Bastion", 0, bastion, anvil).WithHeader(0, 12, 0.72f).Shielded()
                .WithPopup("BLOCK", Large, Color.Hex("#C9DBFF")),
            Vehicle("Glacier", 0, glacier, comet).WithHeader(0, 9, 0.55f),
            Vehicle("Volcano", 0, volcano, breaker).WithHeader(0, 10, 0.9f),
            Vehicle("Tempest", 0, tempest, maelstrom).WithHeader(0, 8, 0.8f).WithPopup("+90", Large, Palette.Heal),
            Vehicle("Prism", 0, prism, bastion).WithHeader(0, 7, 1),
            Vehicle("Badger", 0, badger, breaker).WithHeader(0, 11, 0.3f).Frozen(),
            Vehicle("Anvil", 1, anvil, bastion).WithHeader(1, 10, 0.45f).Burning().WithPopup("-320", Heading, Palette.Gold),
            Vehicle("Breaker", 1, breaker, volcano).WithHeader(1, 9, 0.25f).Burning().WithPopup("-184", Large, Color.White),
            Vehicle("Conductor", 1, conductor, glacier).WithHeader(1, 11, 0.95f),
            Vehicle("Comet", 1, comet, glacier).WithHeader(1, 8, 0.6f).WithPopup("DODGE", Large, Palette.Plasma),
            Vehicle("Maelstrom", 1, maelstrom, tempest).WithHeader(1, 10, 0.5f),
            Vehicle("Titan", 1, titan, volcano).WithHeader(1, 13, 0.85f));

        foreach (var (from, to) in ((Vector3, Vector3)[])
            [(new(0, 0, 7), bastion), (new(4, 0, 8), volcano), (new(3, 0, 7), badger), (new(0.6f, 0, -7), anvil),
                (new(4, 0, -7.5f), breaker), (new(-2, 0, -8), conductor), (new(2, 0, 8.2f), prism)])
            scene.Has(Tracks(from, to));

        var strike = new Vector3(3.2f, 0, -3.6f);
        scene.Has(
            Area(strike, 2.7f, Palette.Ember), new Model().At(strike.X, 0.1f, strike.Z).Has(Flames(2.3f)),
            Meteor(strike + new Vector3(1.5f, 3, -1), 0.6f), Meteor(strike + new Vector3(0.4f, 5.2f, -2.4f), 0.5f),
            new Model().At(strike.X + 1.1f, 0.3f, strike.Z - 0.9f).Has(Explosion(1.2f)));
        scene.Has(
            Shell(new(0.3f, 0.9f, 1.4f), new(0.8f, 0.9f, -0.7f)), new Model().At(0.35f, 0.95f, 1.15f).Has(MuzzleFlash()),
            Rocket(new(-2, 1.3f, 4.6f), new(-1.9f, 1.6f, 1.6f)), Rocket(new(-1.3f, 1.3f, 4.6f), new(-1.35f, 1.4f, 0.2f)),
            Icicle(new(-3.9f, 0.9f, 2.2f), new(-4.05f, 1.2f, -1)),
            Lightning(new(-1.6f, 1.7f, -6.2f), new(-3.9f, 0.8f, 3.2f), Palette.Spark));
    }

    [Template("AutoBattle/Squad")]
    private static void Squad(Scene scene)
    {
        Host.Current.World.WorldEnvironment = Battlefield.Environment();
        scene.Has(Battlefield.Ground(), Battlefield.Camera(isForSquad: true), Battlefield.SpawnPads(0, 5),
            Battlefield.SpawnPads(1));

        var (home, enemy) = (Battlefield.SpawnPoints(0), Battlefield.SpawnPoints(1));
        Place(0, 0, "Bastion", 12);
        Place(0, 1, "Volcano", 10);
        Place(0, 3, "Glacier", 9);
        Place(0, 4, "Tempest", 8);
        (string, int)[] enemies =
            [("Anvil", 10), ("Titan", 13), ("Breaker", 9), ("Conductor", 11), ("Maelstrom", 10), ("Comet", 8)];
        foreach (var (i, (id, level)) in enemies.Index()) Place(1, i, id, level);

        var target = home[2];
        scene.Has(Vehicle("Prism", 0, target + new Vector3(-0.2f, 1.1f, 0.5f), target - Vector3.UnitZ * 20),
            Shapes.Shape("Tiles/Ring").At(target.X, 0.05f, target.Z).Scaled(1.22f),
            new Sign { MinScale = 1, Order = 5 }.At(target.X, 0.9f, target.Z + 0.5f).Has(UiKit.Glove().Scaled(0.6f)));

        void Place(int side, int index, string id, int level)
        {
            var point = (side == 0 ? home : enemy)[index];
            var ahead = point - Vector3.UnitZ * (side == 0 ? 9 : -9);
            scene.Has(Vehicle(id, side, point, ahead, isParked: true).WithHeader(side, level, 1));
        }
    }

    [Template("AutoBattle/Roadmap")]
    private static void Road(Scene scene)
    {
        Host.Current.World.WorldEnvironment = Roadmap.Environment();
        scene.Has(Roadmap.Camera(), Roadmap.World(
            ["Anvil", "Breaker", "Titan", "Conductor", "Comet"], ["Badger", "Maelstrom", "Volcano", "Swift", "Oracle"],
            ["Juggernaut"], ["Tank", "Glacier", "Bastion"]));
        scene.Has(
            Roadmap.LevelSign(0, "LEVEL 18"), Roadmap.LevelSign(1, "LEVEL 19"), Roadmap.LevelSign(2, "LEVEL 20", isBoss: true));
    }
}

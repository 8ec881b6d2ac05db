using Skirmish.AutoBattle;
using Skirmish.Playtest.Duels;
using Skirmish.Templates.AutoBattle;

namespace Skirmish.Gallery.Samples;

/// <summary>Battles of the auto-battle, which start again after their end, and the world of its roadmap.</summary>
internal static class AutoBattleSample
{
    private static readonly string[]
        player = ["Bastion", "Volcano", "Glacier", "Tempest", "Prism"], enemy = ["Anvil", "Breaker", "Titan", "Conductor", "Comet"];

    [Template("AutoBattle/Squads")]
    private static void Squads(Scene scene) => scene.Has(new StagedBattle(player[..4], enemy) { IsFight = false });

    [Template("AutoBattle/Fight")]
    private static void Fight(Scene scene) => scene.Has(new StagedBattle(player, enemy));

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

    /// <summary>Fights with the real scene and simulation. All units are at level 10.</summary>
    private sealed class StagedBattle(string[] playerUnits, string[] enemyUnits) : Component
    {
        private const int Level = 10;

        public bool IsFight { get; init; } = true;

        protected override void OnStarted() => Open().Forget();

        private async Task Open()
        {
            var scene = await Host.Current.Scenes.Load("AutoBattler");
            var manager = scene.Find<AutoBattlerManager>()!;
            manager.Subscribe(_ => Restart().Forget()).UntilDestroyed(manager);
            await Start(manager);

            async Task Restart()
            {
                await GameTime.Delay(3, manager.DestroyToken);
                await Start(manager);
            }
        }

        private async Task Start(AutoBattlerManager manager)
        {
            await manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1));
            var units = new Duelists();
            foreach (var (group, squad) in new[] { playerUnits, enemyUnits }.Index())
                foreach (var (place, id) in squad.Index()) manager.Units.Place(group, place, units.Get(id, Level));
            if (!IsFight) return;
            manager.EcsManager.SetAutoUse(group: 0, isAutoUse: true);
            await manager.StartLevel(new AutoBattlerManager.Start());
        }
    }
}

/*
 * Offers sample scenes of the auto-battle as templates, most of them battles. A template only adds
 * a staged component, and that loads the real scene or preview and drives it once it has started.
 * StagedBattle sets up two squads, fights if asked to, and begins again when the manager reports.
 * StagedRoadmap loops through the levels instead. Both run as tasks that nobody awaits, and
 * cancelled delays end them when their objects go.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Views;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Playtest.Duels;

namespace Skirmish.Gallery.Samples;

/// <summary>Battles of the auto-battle, which start again after their end, and the world of its roadmap.</summary>
internal static class AutoBattleSample
{
    /// <summary>
    /// The ids are looked up with Duelists.Get. The position in the array is the unit's place in
    /// the squad.
    /// </summary>
    public static readonly string[]
        PlayerSquad = ["Bastion", "Volcano", "Glacier", "Tempest", "Prism"],
        EnemySquad = ["Anvil", "Breaker", "Titan", "Conductor", "Comet"];

    /// <summary>
    /// Four against five units that only stand there, because IsFight is off.
    /// </summary>
    [Template("AutoBattle/Squads")]
    private static void Squads(Scene scene) => scene.Has(new StagedBattle(PlayerSquad[..4], EnemySquad) { IsFight = false });

    /// <summary>
    /// Acts on the unit that carries it. One instance serves both sides, so it must not be changed
    /// while a scene uses it.
    /// </summary>
    private static readonly InternalAbility stun = new()
    {
        ScopeType = ScopeType.Global,
        TargetType = TargetType.Self,
        Duration = 100,
        IsApplyOnce = true,
        Effects =
        [
            new Effect
            {
                HasDuration = true,
                Target = AttributeTargetType.Modifier,
                ModifierType = ModifierType.Flat,
                AttributeType = AttributeType.Stun,
                Intensity = 1,
            },
        ],
    };

    /// <summary>A burning, a frozen, a shielded and a stunned unit on each side.</summary>
    [Template("AutoBattle/States")]
    private static void States(Scene scene) =>
        scene.Has(new StagedBattle(PlayerSquad[..4], EnemySquad[..4])
        {
            States = [Show(view: 2), Show(view: 1), Show(view: 3), stun],
        });

    /// <summary>
    /// The only template here in which both squads fight in full, five against five.
    /// </summary>
    [Template("AutoBattle/Fight")]
    private static void Fight(Scene scene) => scene.Has(new StagedBattle(PlayerSquad, EnemySquad));

    /// <summary>
    /// This and the following templates are named after an ability, but AbilityFight takes the id
    /// of a unit that shows it.
    /// </summary>
    [Template("AutoBattle/Abilities/Heal")]
    private static void Heal(Scene scene) => scene.Has(AbilityFight("Buffer"));

    [Template("AutoBattle/Abilities/Shield")]
    private static void Shield(Scene scene) => scene.Has(AbilityFight("Badger"));

    [Template("AutoBattle/Abilities/Burn")]
    private static void Burn(Scene scene) => scene.Has(AbilityFight("Volcano"));

    [Template("AutoBattle/Abilities/Freeze")]
    private static void Freeze(Scene scene) => scene.Has(AbilityFight("Glacier"));

    [Template("AutoBattle/Abilities/Stun")]
    private static void Stun(Scene scene) => scene.Has(AbilityFight("Conductor"));

    /// <summary>
    /// AbilityFight also puts a "Tank" in the middle, so this squad consists of three of them.
    /// </summary>
    [Template("AutoBattle/Abilities/Burst")]
    private static void Burst(Scene scene) => scene.Has(AbilityFight("Tank"));

    [Template("AutoBattle/Abilities/Chain")]
    private static void Chain(Scene scene) => scene.Has(AbilityFight("Tempest"));

    [Template("AutoBattle/Abilities/Volley")]
    private static void Volley(Scene scene) => scene.Has(AbilityFight("Swift"));

    [Template("AutoBattle/Abilities/Speed")]
    private static void Speed(Scene scene) => scene.Has(AbilityFight("Hovercraft"));

    [Template("AutoBattle/Abilities/Dodge")]
    private static void Dodge(Scene scene) => scene.Has(AbilityFight("Dragonfly"));

    [Template("AutoBattle/Abilities/Drain")]
    private static void Drain(Scene scene) => scene.Has(AbilityFight("Breaker"));

    [Template("AutoBattle/Abilities/Weaken")]
    private static void Weaken(Scene scene) => scene.Has(AbilityFight("Beacon"));

    /// <summary>The world of the entry screen, at the ninth level.</summary>
    [Template("AutoBattle/Roadmap")]
    private static void Road(Scene scene) => scene.Has(new StagedRoadmap());

    /// <summary>Shows the state of a <see cref="CommonAbilityView"/> on the unit itself.</summary>
    private static InternalAbility Show(ulong view) => new()
    {
        ScopeType = ScopeType.Global,
        TargetType = TargetType.Self,
        Duration = 1,
        IsApplyOnce = true,
        ViewEffects = [new ViewEffect(ApplyViewEffectType.None, ViewEffectTarget.Target, new AssetGuid(view, 0))],
    };

    /// <summary>
    /// Two copies of the unit stand around a "Tank", so its ability is seen twice. The opponents
    /// are the same in each of these templates, which makes them easy to compare.
    /// </summary>
    private static StagedBattle AbilityFight(string unit) =>
        new([unit, "Tank", unit], ["Hovercraft", "Helicopter", "Tank", "Buffer"]);

    /// <summary>Shows the roadmap with sample squads, and wins a level every few seconds.</summary>
    private sealed class StagedRoadmap : Component
    {
        private const double SecondsPerLevel = 4;

        /// <summary>
        /// OnStarted cannot wait for an endless loop, so the task is started and left to itself.
        /// </summary>
        protected override void OnStarted() => Play().Forget();

        private async Task Play()
        {
            var service = new SampleAutoBattlerService { Level = 8 };
            var preview = Host.Current.Assets.Instantiate<AutoBattlerPreview>("AutoBattler/Preview.prefab");
            preview.Initialize(service);
            preview.SetCameraObjectsActive(true);
            // The loop has no end of its own. It stops when the component is destroyed, because
            // the cancelled token makes an await throw.
            while (true)
            {
                preview.PreviewEnter();
                await preview.TryShowAnimation(DestroyToken);
                await GameTime.Delay(SecondsPerLevel, DestroyToken);
                // The reset and the completed level come after the pause, so the next round enters
                // the preview with one level more and has a step to animate.
                preview.ResetPrevLevelIndex();
                service.CompleteLevel();
            }
        }
    }

    /// <summary>Fights with the real scene and simulation. All units are at level 10.</summary>
    private sealed class StagedBattle(string[] playerUnits, string[] enemyUnits) : Component
    {
        /// <summary>
        /// Applies to both sides, so that neither wins by its level.
        /// </summary>
        private const int Level = 10;

        /// <summary>
        /// If false, Start places the squads and returns before the level begins.
        /// </summary>
        public bool IsFight { get; init; } = true;

        /// <summary>One per place. The units only stand there.</summary>
        public InternalAbility[] States { get; init; } = [];

        protected override void OnStarted() => Open().Forget();

        /// <summary>
        /// Loads the scene once. Later battles use the same manager again and only repeat Start.
        /// </summary>
        private async Task Open()
        {
            var scene = await Host.Current.Scenes.Load("AutoBattler");
            var manager = scene.Find<AutoBattlerManager>()!;
            // Subscribed before the first Start, so that no report of that battle is missed. The
            // subscription ends with the manager.
            manager.Subscribe(_ => Restart().Forget()).UntilDestroyed(manager);
            await Start(manager);

            async Task Restart()
            {
                // Leaves the end of the battle visible for a moment. If the manager is destroyed
                // meanwhile, the delay is cancelled and no new battle starts.
                await GameTime.Delay(3, manager.DestroyToken);
                await Start(manager);
            }
        }

        /// <summary>
        /// Without states the unit stays as it is. Otherwise it gets a copy with one passive
        /// ability, the state of its place, instead of its own abilities. There must be a state for
        /// each place, or the index fails: four states go with squads of four.
        /// </summary>
        private UpgradedUnitData AddState(UpgradedUnitData unit, int place)
        {
            if (States.Length == 0) return unit;
            var parameters = unit.AutoBattlerParameters;
            // Stands in for the second and third parameter, while damage, attack range and health
            // are kept from the unit.
            var none = new UnitParameter(false, 0);
            return unit with
            {
                AutoBattlerAbilities = [new AbilityWrapper
                {
                    Ability = new Ability { AbilityType = AbilityType.Passive, Cooldown = 0.5f, Abilities = [States[place]] },
                }],
                AutoBattlerParameters = new UnitParameters(
                    parameters.DamageCoefficient, none, none, parameters.AttackRange, parameters.Health),
            };
        }

        /// <summary>
        /// The order matters: Initialize has to finish before squads are placed, and these must
        /// stand before the level starts. It runs again for each new battle.
        /// </summary>
        private async Task Start(AutoBattlerManager manager)
        {
            // The seed is the same for each battle, so a restart does not bring in a new one.
            await manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1));
            var units = new Duelists();
            // Index numbers the squads: 0 is the player's group and 1 the enemy's. The inner index
            // is the place, which also selects the state.
            foreach (var (group, squad) in new[] { playerUnits, enemyUnits }.Index())
                manager.EcsManager.PlaceSquad(group, squad.Select((id, place) => AddState(units.Get(id, Level), place)));
            if (!IsFight) return;
            // Only the player's group is switched here, since nobody is there to trigger its
            // abilities by hand.
            manager.EcsManager.SetAutoUse(group: 0, isAutoUse: true);
            await manager.StartLevel(new AutoBattlerManager.Start());
        }
    }
}

using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Data.Battles;
using Skirmish.Data.Commanders;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Abilities;

/// <summary>The airstrike: marks every enemy squad on the map, and damages those that are still alive when it arrives.</summary>
public sealed class RocketAbility(AbilityData data, AbilityLevelData levelData) : IAbility
{
    private const float MarkerOffsetY = 0.1f;

    private static readonly AudioKey
        noTargetAudio = "airstrike_no_target",
        tagAudio = "airstrike_tag",
        flyAudio = "airstrike_fly",
        explosionAudio = "airstrike_explosion";

    public AbilityData Data => data;
    public Owner Owner { get; } = new(PlayersSettings.Current.PlayerId);

    private IEnumerable<Unit> Enemies =>
        levelData.UnitsObserver.Units.Where(unit => unit.Owner != Owner && unit.IsVulnerable());

    /// <summary>Plays a sound if there is no target.</summary>
    public bool CanUse()
    {
        if (Enemies.Any()) return true;
        noTargetAudio.Play();
        return false;
    }

    public async Task Use()
    {
        var targets = Enemies.ToList();
        tagAudio.Play();
        flyAudio.Play();
        foreach (var target in targets)
        {
            var marker = Host.Current.Assets.Instantiate<SceneObject>(data.TargetParticle);
            marker.Transform.Position = target.Transform.Position.OffsetY(MarkerOffsetY);
            marker.GetComponent<AirstrikeView>()?.Launch(target, data.AnimationDuration);
        }

        // A squad that returns to its pool meanwhile may be sent again, as a new squad that was never marked.
        var spawnIds = targets.ConvertAll(target => target.SpawnId);
        await GameTime.Delay(data.AnimationDuration, levelData.LevelToken);
        foreach (var (target, spawnId) in targets.Zip(spawnIds))
            if (target.SpawnId == spawnId && target.IsAlive) target.TakeDamage(new ConcreteDamage(data.Damage), this);
        explosionAudio.Play();
    }
}

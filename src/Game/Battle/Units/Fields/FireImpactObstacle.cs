using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Fields;

/// <summary>Burns each ground unit when it enters, and then at a fixed rate.</summary>
public sealed class FireImpactObstacle : BaseImpactObstacle, ISourceDamage
{
    private static readonly HostLocal<SharedSound> sound = new(() => new SharedSound());

    /// <summary>Seconds between two burns.</summary>
    public float impactRate = 1;

    public int damage = 1;
    public AudioKey fireKey;

    private readonly Dictionary<Unit, float> unitsImpactTime = [];

    public Owner Owner => default;

    protected override void Impact(Unit unit)
    {
        if (unitsImpactTime.TryAdd(unit, impactRate) && sound.Value.BurningUnits++ == 0) sound.Value.Audio = fireKey.Play();
        var isDue = unitsImpactTime[unit] >= impactRate;
        unitsImpactTime[unit] = isDue ? 0 : unitsImpactTime[unit] + GameTime.Delta;
        if (isDue) unit.TakeDamage(new BurningConcreteDamage(damage), this);
    }

    protected override void Stop(Unit unit)
    {
        if (unitsImpactTime.Remove(unit) && --sound.Value.BurningUnits == 0) sound.Value.Audio?.Stop();
    }

    /// <summary>One sound plays for all fire fields while any unit burns.</summary>
    private sealed class SharedSound
    {
        public int BurningUnits;
        public GlobalAudioBuilder? Audio;
    }
}

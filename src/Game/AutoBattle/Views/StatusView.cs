using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Effects;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows what abilities leave on a unit: fire, ice, a shield or a stun.</summary>
public sealed class StatusView : Component
{
    private const float BurningStrength = 0.22f, FreezingStrength = 0.75f;

    /// <summary>Its look must be shared by all models of the unit.</summary>
    public Model body = null!;

    // Created on first use and kept, because a status often returns.
    private readonly Dictionary<UnitStatus, SceneObject> effects = [];
    private UnitStatus shown;

    public void Render(UnitStatus status)
    {
        if (status == shown) return;
        var changed = status ^ shown;
        shown = status;
        body.Look.Burning = status.HasFlag(UnitStatus.Burning) ? BurningStrength : 0;
        body.Look.Freezing = status.HasFlag(UnitStatus.Freezing) ? FreezingStrength : 0;
        foreach (var one in ViewEffectsComponent.AllStatuses)
            if (changed.HasFlag(one)) GetEffect(one).SetActive(status.HasFlag(one));
    }

    private SceneObject GetEffect(UnitStatus status)
    {
        if (effects.TryGetValue(status, out var effect)) return effect;
        return effects[status] = Host.Current.Assets.Instantiate<SceneObject>($"AutoBattler/Status/{status}.prefab", Object);
    }
}

using Skirmish.AutoBattle.Simulation;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows on a unit one of the states that abilities leave on it.</summary>
/// <param name="status">Names the template of its effect.</param>
public class StatusViewSystem(UnitStatus status, SceneObject parent)
{
    // Created on first use and kept, because a status often returns.
    private SceneObject? effect;

    public void Run(UnitStatus current)
    {
        var isOn = current.HasFlag(status);
        if (isOn == (effect?.IsActiveSelf ?? false)) return;
        effect ??= Host.Current.Assets.Instantiate<SceneObject>($"AutoBattler/Status/{status}.prefab", parent);
        effect.SetActive(isOn);
        Render(isOn);
    }

    /// <summary>Changes the look of the unit itself.</summary>
    protected virtual void Render(bool isOn) { }
}

public sealed class BurnEffectViewSystem(Look look, SceneObject parent) : StatusViewSystem(UnitStatus.Burning, parent)
{
    protected override void Render(bool isOn) => look.Burning = isOn ? 0.22f : 0;
}

public sealed class FreezingEffectApplyViewSystem(Look look, SceneObject parent) : StatusViewSystem(UnitStatus.Freezing, parent)
{
    protected override void Render(bool isOn) => look.Freezing = isOn ? 0.75f : 0;
}

public sealed class ProtectionShieldAbilityViewSystem(SceneObject parent) : StatusViewSystem(UnitStatus.ProtectionShield, parent);

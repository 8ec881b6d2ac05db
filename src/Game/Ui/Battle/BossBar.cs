using Skirmish.Battle.Units;
using Skirmish.Data.Battles;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Battle;

/// <summary>Shows the name and the remaining power of a boss. Destroys itself when the boss dies.</summary>
public sealed class BossBar : Control
{
    public ProgressBar bar = null!;

    private Unit? boss;

    public void Render(Unit unit, string name)
    {
        boss = unit;
        bar.Label.Text = name;
        bar.Fill.Color = PlayersSettings.Current.GetSettingsById(unit.Owner.Id)!.UiProgressColor;
        float maxPower = unit.Power.Value;
        unit.Power.Subscribe(power => bar.Value = power / (maxPower = Math.Max(maxPower, power))).UntilDestroyed(this);
        Transform.PopIn(from: 0.5f);
    }

    protected override void OnUpdate()
    {
        if (boss is { IsAlive: false }) Object.Destroy();
    }
}

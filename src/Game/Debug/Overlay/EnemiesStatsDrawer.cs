/*
 * Keeps the latest owner statistics from the message broker and rebuilds a list of rows from them.
 * New statistics, the on/off switch and the arrival or departure of the level scene all lead to
 * Refresh, which alone decides whether the panel is visible. Each row is an OwnerStatsView that is
 * filled once and replaced at the next refresh.
 */
using System.Globalization;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Publisher;

namespace Skirmish.Debug.Overlay;

/// <summary>Shows the combat power and the units of every owner of the level over the battle.</summary>
public sealed class EnemiesStatsDrawer : Component
{
    private static readonly HostLocal<ReactiveProperty<bool>> isShown = new(() => new ReactiveProperty<bool>(false));

    public Control root = null!, rows = null!;

    /// <summary>Not stored.</summary>
    public static new bool IsEnabled
    {
        get => isShown.Value.Value;
        set => isShown.Value.Value = value;
    }

    // The auto-battle has a scene of its own.
    private static bool IsInLevel => IsEnabled && Host.Current.Scenes.Find<LevelBehaviour>() != null;

    private OwnersStatsChangeEvent? latest;

    protected override void OnCreated()
    {
        Host.Current.Broker.Receive<OwnersStatsChangeEvent>().Subscribe(Show).UntilDestroyed(this);
        isShown.Value.Subscribe(_ => Refresh()).UntilDestroyed(this);
        // The level can appear or vanish without new statistics or a change of the switch, so the
        // combined condition is watched too.
        Frames.Watch(() => IsInLevel).Subscribe(_ => Refresh()).UntilDestroyed(this);
    }

    public void Show(OwnersStatsChangeEvent? stats)
    {
        // Stored even while the panel is hidden, so that switching it on later can show the last
        // known numbers at once. Null hides the panel.
        latest = stats;
        Refresh();
    }

    private void Refresh()
    {
        root.Object.SetActive(IsInLevel && latest != null);
        if (!IsInLevel || latest == null) return;
        // The first child of the rows stays; the others are the rows of the previous refresh and
        // would pile up if they were left.
        foreach (var row in rows.Object.Children.Skip(1)) row.Destroy();
        foreach (var (i, (owner, stats)) in latest.Stats.Index())
            Host.Current.Assets.Instantiate<OwnerStatsView>("Console/OwnerStats", rows.Object).Show(i, owner, stats);
    }
}

/// <summary>One owner's line.</summary>
public sealed class OwnerStatsView : Control
{
    public Label owner = null!, power = null!;
    public IReadOnlyList<Label> units = [];

    /// <summary>Sets the colour of the owner with this number.</summary>
    public Action<int> showOwner = null!;

    public void Show(int index, string name, OwnerStats stats)
    {
        showOwner(index);
        (owner.Text, power.Text) = (name, stats.CombatPower.ToString(CultureInfo.InvariantCulture));
        // Labels are paired with unit types by position, in the order of the enum's values. The
        // shorter of the two sequences sets how many are filled, and a type the owner lacks shows
        // "-".
        foreach (var (type, label) in Enum.GetValues<UnitType>().Zip(units))
            label.Text = stats.Units.TryGetValue(type, out var unit) ? $"{Localize(unit.Unit.Name)} {unit.Level}" : "-";

        static string Localize(string name) => TarnWrapper.LocalizationManager.GetLocalizedString(name);
    }
}

/*
 * Watches a running level frame by frame and turns its state into warnings, boss bars and map
 * marks. Watch sets up two one-time triggers for each boss, one shortly before it spawns and one
 * when its unit exists, and a check in every frame for the last targets. That check compares the
 * wanted targets with targetMarks, which maps each target to its mark, and changes only the
 * difference. The subscriptions and the timed spawn marks belong to the disposable that Watch
 * returns.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Battle;

/// <summary>
/// Shows boss warnings and boss bars. When the shares bar is full, also counts and marks the neutral buildings and enemy squads
/// that still prevent the win.
/// </summary>
public sealed class ThreatsView : Control
{
    private const double WarningLeadSeconds = 3, MarkSeconds = 4;

    public Control barsParent = null!, targetsPanel = null!;
    public BossBar bossBarTemplate = null!;
    public Label warningText = null!, targetsText = null!;
    public Timeline warningAnimation = null!;
    public AudioKey warningSoundKey;
    public Model spawnMarkTemplate = null!, targetMarkTemplate = null!;

    private readonly Dictionary<Component, Model> targetMarks = [];

    /// <summary>Disposing the result removes the marks from the map.</summary>
    public IDisposable Watch(LevelBehaviour level)
    {
        CompositeDisposable views = [Disposable.Create(() => Mark([]))];
        foreach (var boss in level.BossFactory)
        {
            // Take(1) limits this to one warning per boss, although the condition stays true in
            // later frames.
            Frames.Every.Where(_ => boss.SecondsToSpawn <= WarningLeadSeconds).Take(1).Subscribe(_ => Warn(boss, views))
                .AddTo(views);
            Frames.Every.Where(_ => boss.CreatedUnit != null).Take(1)
                .Subscribe(_ => bossBarTemplate.Instantiate(barsParent.Object).Render(boss.CreatedUnit!, NameOf(boss)))
                .AddTo(views);
        }
        Frames.Every.Subscribe(_ => ShowLastTargets(level)).AddTo(views);
        return views;
    }

    /// <summary>
    /// The key comes from the prefab's name, so a prefab named Golem needs the text boss_golem.
    /// Invariant lower-casing keeps the key the same in every system language.
    /// </summary>
    private static string NameOf(BossFactory boss) =>
        TarnWrapper.LocalizationManager.GetLocalizedString($"boss_{boss.Prefab!.Object.Name.ToLowerInvariant()}");

    private void Warn(BossFactory boss, CompositeDisposable views)
    {
        warningText.Text = NameOf(boss);
        warningAnimation.Play();
        warningSoundKey.Play();
        var mark = spawnMarkTemplate.Instantiate();
        mark.Transform.Position = boss.StartVector.ToHex().ToVector(true);
        // The mark is destroyed when the tween is killed, so disposing the views early removes it
        // too.
        Tween.Wait(MarkSeconds).InGameTime().OnKill(mark.Object.Destroy).AddTo(views);
    }

    private void ShowLastTargets(LevelBehaviour level)
    {
        var playerId = PlayersSettings.Current.PlayerId;
        var isBarFull = level.CurrentGameState.Progress.GetValueOrDefault(playerId) == 1;
        // When the share drops below 1 while marks exist, one more pass runs with no targets to
        // clear them. After that, this line ends the method early. A player missing from Progress
        // counts as 0.
        if (!isBarFull && targetMarks.Count == 0) return;

        Component[] targets = isBarFull ? FindLastTargets(level, playerId) : [];
        Mark(targets);
        targetsPanel.Object.SetActive(targets.Length > 0);
        if (targets.Length == 0) return;
        // The array holds either buildings or squads, never both, so its first element decides the
        // text.
        var key = targets[0] is Unit ? "battle_squads_left" : "battle_buildings_left";
        targetsText.Text = TarnWrapper.LocalizationManager.Format(key, targets.Length);
    }

    // Neutral buildings come first, because the player has to act on them.
    private static Component[] FindLastTargets(LevelBehaviour level, string playerId)
    {
        // Counts every building that the player does not own. Squads are returned only when no
        // such building is left, and bosses are not among them.
        Component[] buildings = [.. level.Map.Buildings.Values.Where(building => building.Owner.Id != playerId)];
        var squads = level.UnitsObserver.Units
            .Where(unit => unit.IsAlive && unit.Owner.Id != playerId && unit.UnitType != BossFactory.BOSS_UNIT_TYPE);
        return buildings.Length > 0 ? buildings : [.. squads];
    }

    private void Mark(Component[] targets)
    {
        // The copy allows removal from the dictionary whose keys are being read. A mark may
        // already have been destroyed elsewhere, hence the IsAlive test.
        foreach (var target in targetMarks.Keys.Except(targets).ToArray())
            if (targetMarks.Remove(target, out var mark) && mark.IsAlive()) mark.Object.Destroy();
        foreach (var target in targets)
        {
            if (!targetMarks.ContainsKey(target)) targetMarks[target] = targetMarkTemplate.Instantiate();
            // Set in each pass, so a mark follows a moving squad.
            targetMarks[target].Transform.Position = target.Transform.Position;
        }
    }
}

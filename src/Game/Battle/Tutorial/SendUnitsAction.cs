/*
 * Resolves the hexes of a swipe to buildings, then works in rounds: wait until the swipe can be
 * made, show the hint, restrict the input to that swipe, and wait until all sources have sent or
 * the swipe has become impossible. The set of unsent sources outlives the rounds, so a source that
 * has sent is not waited for again. The views, subscriptions and input restriction of a round
 * share one disposable, which removes them together, also when the step is cancelled.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units;
using Skirmish.Framework.Values;
using static Skirmish.Data.Constants.TutorialUiPathConstants;

namespace Skirmish.Battle.Tutorial;

/// <summary>Shows one swipe with a moving hand, and accepts no other swipe until every source has sent a squad.</summary>
public sealed class SendUnitsAction(TutorialSendUnitsActionData record) : BaseTutorialAction(record)
{
    private const float HEIGHT_OFFSET = 0.2f;

    public string HandViewPath => GetKey(record.HandViewPrefabPath, TUTORIAL_HAND);
    public string HighlightBuildingParticlePath => GetKey(record.HighlightBuildingParticlePath, BUILDING_HIGHLIGHT_VFX);
    public string LinePrefabPath => GetKey(record.LinePrefabPath, PATH_LINE);

    public override async Task Invoke(TutorialActionData data)
    {
        // The order is the one in which the hand visits the buildings. A source that is named
        // twice counts once.
        Building[] sources = [.. record.Path.From.Select(point => Find(data.Map.Buildings, point)).Distinct()];
        var target = Find(data.Map.ReachableObstacles, record.Path.To);
        var unsent = sources.ToHashSet();
        while (unsent.Count > 0)
        {
            await Frames.Until(() => HasPower() && IsSwipePossible(), data.Token);
            await GameTime.Delay(record.ShowDelay, data.Token);

            using var hint = new CompositeDisposable();
            ShowHint(data, sources, target, hint);
            data.PlayerInput.ValidInputData = new ValidInputData(sources, target);
            hint.Add(Disposable.Create(() => data.PlayerInput.ValidInputData = null));
            // The first unit from a source's factory marks that source as sent.
            foreach (var source in sources) source.unitFactory.Subscribe<Unit>(_ => unsent.Remove(source)).AddTo(hint);

            // If the only accepted swipe becomes impossible, lift the restriction and wait again.
            await Frames.Until(() => unsent.Count == 0 || !IsSwipePossible(), data.Token);
        }

        // Checked before the hint, but not while it is shown. With a minimum of 10, sources at 12
        // and 9 keep waiting.
        bool HasPower() => sources.All(source => source.Power.Value >= record.Path.MinUnitsCount);

        // The player must own all sources, including those that have sent. Only the unsent ones
        // must still be able to attack and have a path.
        bool IsSwipePossible() => target.IsReachable && sources.All(source => source.Owner == data.PlayerOwner)
            && unsent.All(source => source != target && source.CanAttack && data.Pathfinding.TryGetPath(source, target, out _));
    }

    private static T Find<T>(IReadOnlyDictionary<Hex, T> entities, TutorialSendUnitsActionData.Point point) =>
        entities.TryGetValue(new Hex(point.X, point.Y), out var entity)
            ? entity
            : throw new InvalidDataException($"A tutorial swipe names hex {new Hex(point.X, point.Y)}, which has no building.");

    private void ShowHint(TutorialActionData data, Building[] sources, IReachableObstacle target, CompositeDisposable views)
    {
        // Sources A and B with target C give the points A, B, C, so the line and the hand pass
        // through every source.
        Vector3[] points = [.. sources.Append(target).Select(stop => stop.GetTransform().Position.OffsetY(HEIGHT_OFFSET))];
        var line = Show<WorldLine>(LinePrefabPath, parent: null, views);
        line.SetPoints(points);
        HideDuringSwipes(line);
        if (record.PopupData is { Title.Length: > 0, Body.Length: > 0 })
            HideDuringSwipes(ShowPopup(record.PopupData, data.Canvas, views));

        var hand = Show<TutorialHandView>(HandViewPath, data.Canvas.Object, views);
        hand.Object.AddComponent(new SwipeHandAnimation(hand, data.Camera, points, record.HandMoveDuration, record.FadeDuration));
        HideDuringSwipes(hand);
        foreach (var source in sources)
            Show<Component>(HighlightBuildingParticlePath, source.Object, views);

        // Hides the view from the start to the finish of a drag. The subscriptions end with the
        // round, so they do not touch a removed view.
        void HideDuringSwipes(Component view)
        {
            data.PlayerInput.Subscribe<StartConnectBuildingsData>(_ => view.Object.SetActive(false)).AddTo(views);
            data.PlayerInput.Subscribe<FinishConnectBuildingsData>(_ => view.Object.SetActive(true)).AddTo(views);
        }
    }
}

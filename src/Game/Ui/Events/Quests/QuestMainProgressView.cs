/*
 * Draws a list's points on a bar that is split into equal segments, one per chest, with a chest at
 * the end of each. Render sorts the chests by target, places them through RenderChests and sets
 * the bar to the current points without animation. It then subscribes to the points, so that later
 * changes animate the bar and refresh the state of the chests. GetFill converts points into a
 * fraction of the bar that fits the even spacing.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Quests;

/// <summary>The quest points of a list on a bar with its chests, which are spaced evenly whatever their targets are.</summary>
public sealed class QuestMainProgressView : Control
{
    private const double FillSeconds = 0.5;

    public StatefulComponent component = null!;
    public Image progressImage = null!;
    public QuestProgressView lastProgressView = null!;
    public CurrencyCounter currencyCounter = null!;

    private readonly SerialDisposable subscription = new();
    private List<QuestProgressView> progressViews = [];
    private Tween? fillTween;

    /// <summary>The last chest first, then the others by ascending target.</summary>
    public IReadOnlyList<QuestProgressView> ProgressViews => progressViews;

    /// <param name="targets">In ascending order.</param>
    public static float GetFill(int points, int[] targets)
    {
        // The strict comparison counts a target as reached when the points equal it. For targets
        // 10, 30, 60 and 20 points, next is 1 and previous is 10, so the fill is (1 + 10/20) / 3 =
        // 0.5.
        var next = Array.FindIndex(targets, target => target > points);
        if (next < 0) return 1;
        var previous = next == 0 ? 0 : targets[next - 1];
        return (next + (points - previous) / (float)(targets[next] - previous)) / targets.Length;
    }

    public void Render(
        IReadOnlyReactiveProperty<int> mainProgress, int targetProgress,
        IReadOnlyDictionary<string, QuestProgressReward> progressRewards)
    {
        var chests = progressRewards.Values.OrderBy(chest => chest.TargetProgress).ToArray();
        RenderChests(chests);
        component.SetText(TextRole.Reward, targetProgress);

        var targets = Array.ConvertAll(chests, chest => chest.TargetProgress);
        // A tween left from an earlier render would go on overwriting the fill that is set here.
        fillTween?.Kill();
        progressImage.FillAmount = GetFill(mainProgress.Value, targets);
        subscription.Disposable = mainProgress.Subscribe(points =>
        {
            component.SetText(TextRole.Progress, points);
            fillTween?.Kill();
            fillTween = progressImage.FillTo(GetFill(points, targets), FillSeconds);
            progressViews.ForEach(view => view.UpdateState());
        });

        currencyCounter.Initialize(() => mainProgress.Value, ProductType.QuestPoints, priceType: null);
        currencyCounter.Refresh(default);
    }

    protected override void OnDestroyed() => subscription.Dispose();

    private void RenderChests(QuestProgressReward[] chests)
    {
        // The last chest has its own fixed view, so at least one chest is required: the index
        // throws on an empty array.
        lastProgressView.Render(chests[^1]);
        progressViews = [lastProgressView];
        component.GetContainer(ContainerRole.Container).FillWithItems<QuestProgressReward, QuestProgressView>(
            chests[..^1],
            (chest, view) =>
            {
                // The last chest is already in the list, so numbering starts at 1. With four
                // chests the others are anchored at 0.25, 0.5 and 0.75, and number 3 gets Style2.
                var number = progressViews.Count;
                view.Render(chest);
                view.component.SetState(number == chests.Length - 1 ? StateRole.Style2 : StateRole.Style1);
                view.Transform.AnchorMin = view.Transform.AnchorMax = new Vector2(number / (float)chests.Length, 0.5f);
                view.Transform.AnchoredPosition = Vector2.Zero;
                progressViews.Add(view);
            },
            allChildren: false);
    }
}

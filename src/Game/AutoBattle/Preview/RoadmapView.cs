namespace Skirmish.AutoBattle.Preview;

/// <summary>The camps of the coming levels along the road, and the camera move from one to the next.</summary>
public sealed class RoadmapView : Component, IDisposable
{
    private const double ForcedShowSeconds = 2;
    private const float ShareOfNextCamp = 0.2f;

    public ModelsConfig modelsConfig = null!;
    public RoadmapLand land = null!;

    /// <summary>In the order of the levels.</summary>
    public RoadmapItemView[] roadmapItemViews = [];

    /// <summary>The camp of the level that was won before the first of <see cref="roadmapItemViews"/>.</summary>
    public RoadmapItemView passedItemView = null!;

    /// <summary>The index of the camp at which the camera rests.</summary>
    public int mainItemIndex;

    /// <summary>Seconds that the camera takes to the next camp.</summary>
    public float duration = 1.6f;

    public Func<float, float> ease = Ease.InOutSine;

    /// <summary>The camera follows this object.</summary>
    public SceneObject followPoint = null!;

    private IAutoBattlerService autoBattlerService = null!;
    private bool currentItemPassed;

    public void Initialize(IAutoBattlerService service)
    {
        autoBattlerService = service;
        foreach (var item in roadmapItemViews.Append(passedItemView)) item.Setup(modelsConfig);
    }

    /// <param name="hasLevelPassed">Starts at the level before, which was just won.</param>
    /// <param name="levelNumber">Starts at 0.</param>
    public void Setup(bool hasLevelPassed, int levelNumber)
    {
        currentItemPassed = hasLevelPassed;
        var first = hasLevelPassed ? levelNumber - 1 : levelNumber;
        land.ShowAround(first);
        foreach (var (i, item) in roadmapItemViews.Index())
        {
            Show(item, first + i, isLevelFinished: false);
            // A fortress covers the camp behind the next one. Those before the first camp are beaten and have sunk.
            item.environment.sign.SetActive(i < 2 || !RoadmapItemEnvironment.IsBoss(first + i - 1));
        }
        passedItemView.Object.SetActive(first > 0);
        if (first > 0) Show(passedItemView, first - 1, isLevelFinished: true);
        ResetView();
    }

    /// <summary>After a win, breaks the beaten squad apart and moves on to the next camp.</summary>
    public async Task TryShowAnimation(CancellationToken cancellation)
    {
        if (!currentItemPassed) return;
        currentItemPassed = false;
        await roadmapItemViews[mainItemIndex].ForceActivate().WaitAsync(cancellation);
        foreach (var item in roadmapItemViews) item.environment.sign.SetActive(true);
        var (start, end) = (followPoint.Transform.Position, GetRestPosition(mainItemIndex + 1));
        var glide = Tween.To(0, 1, duration, value => followPoint.Transform.Position = Vector3.Lerp(start, end, value))
            .Eased(ease).UntilDestroyed(this);
        try { await GameTime.Delay(duration, cancellation); }
        finally { glide.Kill(); }
    }

    /// <summary>Returns the camera to the main camp.</summary>
    public void ResetView() => followPoint.Transform.Position = GetRestPosition(mainItemIndex);

    /// <summary>Plays the animation without a win.</summary>
    public async Task ForceShow()
    {
        ResetView();
        currentItemPassed = true;
        await TryShowAnimation(DestroyToken);
        await GameTime.Delay(ForcedShowSeconds, DestroyToken);
        ResetView();
    }

    public void Dispose()
    {
        foreach (var item in roadmapItemViews.Append(passedItemView)) item.Dispose();
    }

    /// <summary>A little beside the camp, so that the next one is in view too.</summary>
    private Vector3 GetRestPosition(int item)
    {
        var (camp, next) = (roadmapItemViews[item].Transform.Position, roadmapItemViews[item + 1].Transform.Position);
        return camp with { X = float.Lerp(camp.X, next.X, ShareOfNextCamp) };
    }

    private void Show(RoadmapItemView item, int level, bool isLevelFinished)
    {
        item.Transform.LocalPosition = land.GetPosition(level);
        item.UpdateState(autoBattlerService.GetLevelData(level), isLevelFinished);
    }
}

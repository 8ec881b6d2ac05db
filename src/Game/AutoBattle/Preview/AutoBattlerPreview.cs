using Skirmish.Engine.Physics;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.AutoBattle.Preview;

/// <summary>The world behind the auto-battle's entry screen. It lasts for the whole run, hidden while not in use.</summary>
public sealed class AutoBattlerPreview : Component, IDisposable
{
    public RoadmapView roadmapView = null!;
    public Camera autoBattlerCamera = null!;

    /// <summary>The height at which the parts of a beaten squad come to rest.</summary>
    public float floorHeight;

    private static readonly HostLocal<bool> isCreated = new(() => false);

    private IAutoBattlerService currentAutoBattlerService = null!;
    private Func<Vector3, float>? otherGround;
    private int prevLevelIndex;

    /// <summary>Whether the world exists. It then lasts for the whole run.</summary>
    public static bool IsCreated => isCreated.Value;

    public Camera AutoBattlerCamera => autoBattlerCamera;

    public void Initialize(IAutoBattlerService autoBattlerService)
    {
        Object.KeepAcrossSceneLoads();
        isCreated.Value = true;
        currentAutoBattlerService = autoBattlerService;
        ResetPrevLevelIndex();
        roadmapView.Initialize(autoBattlerService);
    }

    /// <summary>The next <see cref="PreviewEnter"/> shows a win only if there is one after this call.</summary>
    public void ResetPrevLevelIndex() => prevLevelIndex = currentAutoBattlerService.GetLevelNumber();

    /// <summary>Shows the squads from the current level on. After a win, it starts at the beaten squad.</summary>
    public void PreviewEnter()
    {
        var levelNumber = currentAutoBattlerService.GetLevelNumber();
        roadmapView.Setup(prevLevelIndex < levelNumber, levelNumber);
    }

    public Task TryShowAnimation(CancellationToken cancellation) => roadmapView.TryShowAnimation(cancellation);

    /// <summary>Shows the squads from the current level on, as after the animation of the win.</summary>
    public void SkipAnimation()
    {
        ResetPrevLevelIndex();
        PreviewEnter();
    }

    public async Task ForceShowAnimation()
    {
        await roadmapView.ForceShow();
        PreviewEnter();
    }

    /// <summary>Shows or hides the camera together with its world.</summary>
    public void SetCameraObjectsActive(bool isActive) => Object.SetActive(isActive);

    public void Dispose() => roadmapView.Dispose();

    protected override void OnEnabled() => (otherGround, Debris.GroundHeight) = (Debris.GroundHeight, _ => floorHeight);

    protected override void OnDisabled()
    {
        if (otherGround != null) Debris.GroundHeight = otherGround;
    }
}

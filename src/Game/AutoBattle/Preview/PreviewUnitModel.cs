using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Map.Views;

namespace Skirmish.AutoBattle.Preview;

/// <summary>A unit that waits in a camp of the roadmap.</summary>
public sealed class PreviewUnitModel : Component
{
    private const float FlightHeight = 0.5f, Swing = 0.09f, SwingSeconds = 2.4f, LeaderScale = 1.4f;

    public RagdollDeathView previewUnitDeathView = null!;

    /// <summary>Holds the unit, so that it can fly.</summary>
    public SceneObject body = null!;

    /// <summary>Only shown on the leader of a grand squad.</summary>
    public SceneObject crown = null!;

    /// <summary>What is left of the unit.</summary>
    public SceneObject wreck = null!;

    /// <summary>Seconds before the unit falls apart, so that the units of a squad do so one after another.</summary>
    public float deathDelay;

    /// <summary>Lifts the unit off the ground.</summary>
    public void Fly()
    {
        body.Transform.LocalPosition = new Vector3(0, FlightHeight, 0);
        body.AddComponent(new YIdleAnimation
        {
            minHeight = FlightHeight - Swing,
            maxHeight = FlightHeight + Swing,
            animationTime = SwingSeconds,
            targetTransform = body.Transform,
        });
    }

    /// <summary>Makes the unit larger and puts a crown on it.</summary>
    public void Lead()
    {
        var top = body.FindAllInChildren<Model>().Where(model => model.Mesh != null)
            .Max(model => model.Transform.ToWorld(model.Mesh!.BoundsMax).Y);
        crown.Transform.Position = body.Transform.Position with { Y = top };
        crown.SetActive(true);
        body.Transform.LocalScale = new Vector3(LeaderScale);
    }

    /// <summary>Breaks the unit apart and completes when its parts are gone.</summary>
    public async Task DisableUnit()
    {
        await GameTime.Delay(deathDelay, DestroyToken);
        previewUnitDeathView.Cache(); // The leader has grown and has a crown.
        previewUnitDeathView.Show();
        wreck.SetActive(true);
        await GameTime.Delay(previewUnitDeathView.DestroyDelay, DestroyToken);
    }

    /// <summary>Shows the unit as it is after <see cref="DisableUnit"/>.</summary>
    public void ShowWreck()
    {
        previewUnitDeathView.disableView!.SetActive(false);
        wreck.SetActive(true);
    }
}

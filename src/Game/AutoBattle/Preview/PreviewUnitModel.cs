using Skirmish.AutoBattle.Views;

namespace Skirmish.AutoBattle.Preview;

/// <summary>A unit that waits in a camp of the roadmap.</summary>
public sealed class PreviewUnitModel : Component
{
    public RagdollDeathView previewUnitDeathView = null!;

    /// <summary>What is left of the unit.</summary>
    public SceneObject wreck = null!;

    /// <summary>Seconds before the unit falls apart, so that the units of a squad do so one after another.</summary>
    public float deathDelay;

    /// <summary>Breaks the unit apart and completes when its parts are gone.</summary>
    public async Task DisableUnit()
    {
        await GameTime.Delay(deathDelay, DestroyToken);
        previewUnitDeathView.Show();
        wreck.SetActive(true);
        await GameTime.Delay(previewUnitDeathView.destroyDelay, DestroyToken);
    }

    /// <summary>Shows the unit as it is after <see cref="DisableUnit"/>.</summary>
    public void ShowWreck()
    {
        previewUnitDeathView.disableView!.SetActive(false);
        wreck.SetActive(true);
    }
}

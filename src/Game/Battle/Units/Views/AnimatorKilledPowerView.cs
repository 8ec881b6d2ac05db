namespace Skirmish.Battle.Units.Views;

/// <summary>Plays the animator's death state during the death sequence.</summary>
public sealed class AnimatorKilledPowerView : KilledPowerView
{
    public Animator animator = null!;

    public override async Task Kill()
    {
        animator.SetTrigger("death");
        await base.Kill();
        if (this.IsAlive()) Object.SetActive(false);
    }
}

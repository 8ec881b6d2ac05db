namespace Skirmish.AutoBattle.Views;

/// <summary>The icon that pops up over a unit when it uses an ability.</summary>
public sealed class AbilityViewBehaviour : Component
{
    public Image spriteRenderer = null!;

    /// <summary>Seconds for which the icon stays.</summary>
    public float destroyDelay = 1;

    private float remainingTime;
    private bool isActiveAbility;

    /// <summary>Replaces the icon that is shown. A passive ability does not replace an active one.</summary>
    public void Render(Sprite? icon, bool isActive)
    {
        if (Object.IsActiveSelf && isActiveAbility && !isActive) return;
        (spriteRenderer.Sprite, remainingTime, isActiveAbility) = (icon, destroyDelay, isActive);
        Object.SetActive(false);
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        remainingTime -= GameTime.Delta;
        if (remainingTime <= 0) Object.SetActive(false);
    }
}

namespace Skirmish.AutoBattle.Views;

/// <summary>The icon that pops up over a unit when it uses an ability.</summary>
public sealed class AbilityViewBehaviour : Component
{
    public Image spriteRenderer = null!;

    /// <summary>Seconds for which the icon stays.</summary>
    public float destroyDelay = 1;

    private float remainingTime;
    private Action? completion;

    /// <param name="completion">Called when the icon has been shown for long enough.</param>
    public void Render(Sprite icon, Action completion)
    {
        spriteRenderer.Sprite = icon;
        remainingTime = destroyDelay;
        this.completion = completion;
    }

    public void Cancel() => completion = null;

    protected override void OnUpdate()
    {
        remainingTime -= GameTime.Delta;
        if (remainingTime > 0 || completion is not { } complete) return;
        Cancel();
        complete();
    }

    protected override void OnDisabled() => Cancel();
}

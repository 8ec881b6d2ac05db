/*
 * Fills an image in proportion to the progress it is given and shows or hides the group that holds
 * the bar.
 */
namespace Skirmish.Battle.Units.Views;

/// <summary>The health bar of a destructible obstacle.</summary>
public sealed class SpriteRendererProgressBarView : Component
{
    public SceneObject viewGroup = null!;
    public Image spriteRenderer = null!;

    public void RenderProgress(float progress) => spriteRenderer.FillAmount = progress;

    public void SetActive(bool isActive) => viewGroup.SetActive(isActive);
}

using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Shrinks a squad that enters a building, then deactivates it.</summary>
public sealed class InvaderView : Component
{
    public float hideAnimationDuration = 0.35f;
    public AudioKey invadeAudio;
    public Transform scalableTransform = null!;
    public Transform? powerParent;
    public SceneObject[] disableObjects = [];

    private Vector3 startScale;

    /// <summary><paramref name="onHidden"/> runs before the deactivation, which ends all subscriptions of the spawn.</summary>
    public void Hide(Action onHidden)
    {
        invadeAudio.Play();
        powerParent?.Object.SetActive(false);
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(false);
        scalableTransform.ScaleTo(0, hideAnimationDuration).OnComplete(() =>
        {
            onHidden();
            Object.SetActive(false);
        }).UntilDisabled(this);
    }

    protected override void OnCreated() => startScale = scalableTransform.LocalScale;

    protected override void OnEnabled()
    {
        scalableTransform.LocalScale = startScale;
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(true);
    }
}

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

    /// <summary>Ends early and without an error when cancelled.</summary>
    public async Task Hide(CancellationToken token)
    {
        invadeAudio.Play();
        powerParent?.Object.SetActive(false);
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(false);
        await scalableTransform.ScaleTo(0, hideAnimationDuration).OnComplete(() => Object.SetActive(false)).UntilDisabled(this)
            .TryWait(token);
    }

    protected override void OnCreated() => startScale = scalableTransform.LocalScale;

    protected override void OnEnabled()
    {
        scalableTransform.LocalScale = startScale;
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(true);
    }
}

namespace Skirmish.Engine.Animation;

/// <summary>Keeps an object active for a duration, and inactive before and after it.</summary>
internal sealed class ActivationTween : Tween
{
    private readonly SceneObject sceneObject;

    public ActivationTween(SceneObject sceneObject, double seconds)
    {
        this.sceneObject = sceneObject;
        Target = sceneObject;
        Duration = seconds;
    }

    public override double Duration { get; }

    internal override void Rewind() => sceneObject.SetActive(false);

    protected override void Apply(double progress) => sceneObject.SetActive(progress < 1);
}

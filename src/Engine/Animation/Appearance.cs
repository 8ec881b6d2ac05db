namespace Skirmish.Engine.Animation;

/// Switches an object on for a time; before and afterwards it is off.
internal sealed class Appearance : Tween
{
    private readonly SceneObject thing;

    public Appearance(SceneObject thing, double seconds)
    {
        this.thing = thing;
        Target = thing;
        Duration = seconds;
    }

    public override double Duration { get; }

    internal override void Rewind() => thing.SetActive(false);

    protected override void Show(double part) => thing.SetActive(part < 1);
}

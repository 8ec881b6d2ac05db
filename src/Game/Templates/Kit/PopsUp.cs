namespace Skirmish.Templates.Kit;

/// Grows a little beyond its size and back as it appears.
public sealed class PopsUp : Component
{
    private const float From = 0.9f;
    private const double Seconds = 0.2;

    protected override void Enabled()
    {
        Transform.LocalScale = new Vector3(From);
        Transform.ScaleTo(1, Seconds).Eased(Ease.OutBack);
    }
}

namespace Skirmish.Engine.Device;

/// A display of any size that shows nothing.
public sealed class HeadlessDisplay : Display
{
    public HeadlessDisplay(int width, int height) => Resize(width, height);

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public override double WaitForFrame() => 1 / 60.0;
}

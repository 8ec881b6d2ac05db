namespace Skirmish.Engine.Device;

/// <summary>A resizable display that renders nothing, for tests and tools.</summary>
public sealed class HeadlessDisplay : Display
{
    public HeadlessDisplay(int width, int height) => Resize(width, height);

    public override void Resize(int width, int height) => (Width, Height) = (width, height);

    public override double WaitForFrame() => 1 / 60.0;
}

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Rearranges a part when the window becomes wide, and back, also while the part is inactive. A template builds the narrow
/// arrangement, so the first call is for a wide window.
/// </summary>
public sealed class WideArrangement(Action<bool> arrange) : Component
{
    private bool isWide;

    protected override void OnCreated()
    {
        Host.Current.Canvases.Add(this);
        Update();
    }

    protected override void OnDestroyed() => Host.Current.Canvases.Remove(this);

    internal void Update()
    {
        if (isWide == Host.Current.Canvases.IsWide) return;
        isWide = !isWide;
        arrange(isWide);
    }
}

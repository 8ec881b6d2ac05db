namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Replaces the colour of a popup's text and adds an icon before it.</summary>
public sealed record PopupAccent(Color Color, Sprite Icon);

/// <summary>A text that rises above its anchor, shrinks during the last quarter of its life and deactivates itself.</summary>
public sealed class NotificationPopupText : Component
{
    private const float ShrinkStart = 0.75f;

    public Label text = null!;
    public Image icon = null!;
    public Color color;
    public float animationOffset = 0.8f, animationDuration = 0.8f;

    private Transform? anchor;
    private Vector3 origin, travel;
    private float elapsed;

    /// <summary><paramref name="drift"/> is the distance that the popup moves sideways while it rises.</summary>
    public void Initialize(string score, Transform parent, float drift = 0, PopupAccent? accent = null)
    {
        text.Color = icon.Color = accent?.Color ?? color;
        icon.Sprite = accent?.Icon;
        icon.Object.SetActive(accent != null);
        (text.Text, anchor, origin, elapsed) = (score, parent, parent.Position, 0);
        var sideways = Camera.Main is { } camera ? Vector3.Transform(Vector3.UnitX, camera.Transform.Rotation) : Vector3.UnitX;
        travel = sideways * drift + Vector3.UnitY * animationOffset;
        Animate();
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        elapsed += GameTime.Delta;
        if (elapsed < animationDuration) Animate();
        else Object.SetActive(false);
    }

    private void Animate()
    {
        // A deactivated squad may be reused elsewhere on the map, so the popup stops following it.
        if (anchor is { Object.IsActive: true }) origin = anchor.Position;
        else anchor = null;
        var progress = elapsed / animationDuration;
        Transform.Position = origin + travel * Ease.OutQuad(progress);
        text.Transform.LocalScale = new Vector3(1 - Ease.OutQuad(Math.Max(0, progress - ShrinkStart) / (1 - ShrinkStart)));
    }
}

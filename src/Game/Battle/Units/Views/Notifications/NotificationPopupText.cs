namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Replaces the colour of a popup's text and adds an icon before it.</summary>
public sealed record PopupAccent(Color Color, Sprite Icon);

/// <summary>A text that rises above its anchor, shrinks during the last quarter of its life and deactivates itself.</summary>
public sealed class NotificationPopupText : Component
{
    private const float ShrinkStart = 0.75f;

    // Relative to the font size. Successive popups can appear at almost the same time, so they start side by side.
    private static readonly float[] offsets = [0, 1.7f, -1.7f];

    public Label text = null!;
    public Image icon = null!;
    public Color color;
    public float animationOffset = 0.8f, animationDuration = 0.8f;

    private Transform? anchor;
    private Vector3 origin;
    private float elapsed;

    /// <param name="index">Popups with successive numbers do not cover each other.</param>
    public void Initialize(string score, Transform parent, int index = 0, PopupAccent? accent = null)
    {
        text.Color = icon.Color = accent?.Color ?? color;
        icon.Sprite = accent?.Icon;
        icon.Object.SetActive(accent != null);
        (text.Text, anchor, origin, elapsed) = (score, parent, parent.Position, 0);
        text.Transform.AnchoredPosition = new Vector2(offsets[index % offsets.Length] * text.FontSize, 0);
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
        Transform.Position = origin + Vector3.UnitY * animationOffset * Ease.OutQuad(progress);
        text.Transform.LocalScale = new Vector3(1 - Ease.OutQuad(Math.Max(0, progress - ShrinkStart) / (1 - ShrinkStart)));
    }
}

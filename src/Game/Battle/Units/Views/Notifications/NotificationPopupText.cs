using Skirmish.Battle.Map.Views;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Replaces the colour of a popup's text and adds an icon before it.</summary>
public sealed record PopupAccent(Color Color, Sprite Icon);

/// <summary>A text that rises above its anchor, shrinks during the last quarter of its life and deactivates itself.</summary>
public sealed class NotificationPopupText : Component
{
    private const float ShrinkStart = 0.75f;

    /// <summary>Relative to the height of the popup that moves aside.</summary>
    private const float Gap = 0.25f, SideStep = 0.4f;

    /// <summary>To each side.</summary>
    private const int MaxSideSteps = 8;

    /// <summary>Relative to the height of the popup. A higher stack begins again at the anchor.</summary>
    private const float MaxLift = 6;

    private static readonly HostLocal<List<NotificationPopupText>> active = new(() => []);
    private static readonly HostLocal<List<RectangleF>> covered = new(() => []);

    public Sign sign = null!;
    public Label text = null!;
    public Image icon = null!;
    public Color color;
    public float animationOffset = 0.8f, animationDuration = 0.8f;

    /// <summary>Whether the popup starts above or below the others of its anchor, and not beside them.</summary>
    public bool isStacked;

    private Transform? anchor;
    private Vector3 origin;
    private float elapsed;
    private Vector2 size;

    public void Initialize(string score, Transform parent, PopupAccent? accent = null)
    {
        text.Color = icon.Color = accent?.Color ?? color;
        icon.Sprite = accent?.Icon;
        icon.Object.SetActive(accent != null);
        text.Text = score;
        anchor = parent;
        origin = parent.Position;
        elapsed = 0;
        text.Transform.AnchoredPosition = Vector2.Zero;
        size = text.PreferredSize();
        Animate();
        if (Camera.Main is { } camera)
        {
            if (isStacked) Lift(camera);
            MoveAside(camera);
        }
        Object.SetActive(true);
    }

    protected override void OnEnabled() => active.Value.Add(this);

    protected override void OnDisabled() => active.Value.Remove(this);

    protected override void OnUpdate()
    {
        elapsed += GameTime.Delta;
        if (elapsed < animationDuration) Animate();
        else Object.SetActive(false);
    }

    /// <summary>Finds the lowest height that no popup of the same anchor has covered on its way up.</summary>
    private void Lift(Camera camera)
    {
        const float Tolerance = 1;
        var start = BoundsOn(camera);
        var bottom = start.Bottom;
        for (var i = 0; i < active.Value.Count; i++)
        {
            var popup = active.Value[i];
            if (popup == this || popup.anchor != anchor) continue;
            var top = popup.BoundsOn(camera).Top;
            var isAbove = popup.BoundsOn(camera, isAtStart: true).Bottom <= bottom - start.Height + Tolerance;
            if (isAbove || top >= bottom) continue;
            bottom = top;
            i = -1;
        }
        var lift = (start.Bottom - bottom) / start.Height;
        if (lift <= MaxLift) text.Transform.AnchoredPosition = new Vector2(0, lift * size.Y);
    }

    /// <summary>
    /// Finds a place beside the popups that have just appeared for this object, or for another one that it fights.
    /// </summary>
    private void MoveAside(Camera camera)
    {
        covered.Value.Clear();
        foreach (var popup in active.Value)
            if (popup != this) covered.Value.Add(popup.BoundsOn(camera));
        var start = BoundsOn(camera);
        for (var i = 0; i <= 2 * MaxSideSteps; i++)
        {
            // Alternately right and left of the middle.
            var side = (i % 2 == 0 ? -i / 2 : (i + 1) / 2) * SideStep;
            var place = start with { X = start.X + side * start.Height };
            if (!IsFree(RectangleF.Inflate(place, Gap * place.Height, 0))) continue;
            text.Transform.AnchoredPosition += new Vector2(side * size.Y, 0);
            return;
        }
    }

    private static bool IsFree(RectangleF place)
    {
        foreach (var other in covered.Value)
            if (other.IntersectsWith(place)) return false;
        return true;
    }

    private RectangleF BoundsOn(Camera camera, bool isAtStart = false)
    {
        var risen = isAtStart ? Transform.Position - origin : Vector3.Zero;
        var bounds = PlateBounds.OfSign(camera, sign, sign.Transform.Position - risen, size);
        var offset = text.Transform.AnchoredPosition * bounds.Width / size.X;
        return bounds with { X = bounds.X + offset.X, Y = bounds.Y - offset.Y };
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

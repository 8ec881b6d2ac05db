using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Battle;

/// <summary>Explains the object of the map on which the mouse rests.</summary>
public sealed class MapExplanationTrigger : ExplanationTrigger
{
    private const float PlateHeight = 1.5f;

    /// <summary>In page units. A tooltip would disturb a player who rests the mouse where a swipe has ended.</summary>
    private const float QuietRadius = 60;

    /// <summary>The height of an object's middle, and the size of the object with its plate. In world units.</summary>
    private static readonly Vector3 center = new(0, 0.9f, 0);
    private static readonly Vector2 size = new(1.6f, 2.6f);

    public MapBehaviour map = null!;

    /// <summary>A control on a canvas, which is placed over the explained object.</summary>
    public Control area = null!;

    private Vector2 releasePoint = new(float.NegativeInfinity);

    protected override void OnCreated()
    {
        base.OnCreated();
        Host.Current.Pointers.Up.Subscribe(finger => releasePoint = finger.Position).UntilDestroyed(this);
    }

    protected override SceneObject? FindPointed()
    {
        var pointers = Host.Current.Pointers;
        if (!pointers.IsOverWorld || Camera.Main is not { } camera) return null;
        var quietPixels = QuietRadius * Host.Current.Canvases.PixelsPerUnit;
        if (Vector2.Distance(pointers.MousePosition, releasePoint) < quietPixels) return null;
        var ray = camera.ScreenPointToRay(pointers.MousePosition);
        // A plate belongs to its object, not to the ground behind it.
        return FindExplained<IReachableObstacle>(ray.GetPointAtHeight(PlateHeight))
            ?? (map.RaycastGround(ray) is { } ground ? FindExplained<BaseHexEntity>(ground) : null);
    }

    protected override RectTransform FindTarget(Explanation explanation)
    {
        var bounds = PlateBounds.OfObject(Camera.Main!, explanation.Transform.Position + center, size);
        var canvas = (RectTransform)area.Object.Parent!.Transform;
        var (min, max) = (canvas.FromScreen(new Vector2(bounds.Left, bounds.Bottom)),
            canvas.FromScreen(new Vector2(bounds.Right, bounds.Top)));
        (area.Transform.AnchoredPosition, area.Transform.SizeDelta) = ((min + max) / 2, max - min);
        return area.Transform;
    }

    private SceneObject? FindExplained<T>(Vector3 point) =>
        map.FindEntity(point.ToHex(), static entity => entity is T and not IReachableObstacle { IsReachable: false }
            && entity.GetComponent<Explanation>() != null)?.Object;
}

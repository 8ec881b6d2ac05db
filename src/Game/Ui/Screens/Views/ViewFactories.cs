/*
 * Builds views from templates by stacking factories. The innermost ones instantiate a template or
 * rent a view from a pool, a selecting factory picks the template by asking IsApply, and
 * RenderViewFactory fills the result with data. The other factories use the data at most to choose
 * a template, so their views are still unrendered. CreateViews puts the whole stack together for a
 * list of items.
 */
using Skirmish.Framework.Pools;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Views;

public sealed class InstantiateViewFactory<TData, TView>(TView template) : IViewFactory<TData, TView> where TView : Component
{
    public TView Create(TData data, Transform parent, Vector3 position, Quaternion rotation) =>
        template.Instantiate(parent.Object).Placed(position, rotation);
}

public sealed class PoolViewFactory<TData, TView>(TView template, int startSize) : IViewFactory<TData, TView>
    where TView : Component
{
    private readonly UniversalObjectsPool<TView> pool = new(template, startSize);

    public TView Create(TData data, Transform parent, Vector3 position, Quaternion rotation)
    {
        var view = pool.Rent();
        // The world pose need not be kept, because Placed then sets the local position, rotation
        // and scale, overwriting what the view had from earlier use.
        view.Object.SetParent(parent.Object, keepWorld: false);
        return view.Placed(position, rotation);
    }
}

/// <summary>Uses the first template that accepts the data.</summary>
public abstract class SelectingViewFactory<TData, TView>(
    IEnumerable<TView> templates, Func<TView, IViewFactory<TData, TView>> createFactory) : IViewFactory<TData, TView>
    where TView : IApply<TData>
{
    /// <summary>
    /// Built once, so a template keeps the same factory, and with it the same pool, across calls.
    /// Order matters, as the first match wins.
    /// </summary>
    private readonly List<(TView Template, IViewFactory<TData, TView>? Factory)> members =
        [.. templates.Select(template => (template, createFactory(template)))];

    /// <summary>
    /// With no match, Find returns a default tuple whose Factory is null, which leads to the
    /// exception. This is why Factory is nullable.
    /// </summary>
    public TView Create(TData data, Transform parent, Vector3 position, Quaternion rotation) =>
        members.Find(member => member.Template.IsApply(data)).Factory is { } factory
            ? factory.Create(data, parent, position, rotation)
            : throw new ArgumentException($"Wrong type of data: {data?.GetType().Name}");
}

public sealed class InstantiateViewsFactory<TData, TView>(IEnumerable<TView> views)
    : SelectingViewFactory<TData, TView>(views, view => new InstantiateViewFactory<TData, TView>(view))
    where TView : Component, IApply<TData>;

public sealed class PoolsViewFactory<TData, TView>(BaseViewsAsset<TView> views)
    : SelectingViewFactory<TData, TView>(views.Views, view => new PoolViewFactory<TData, TView>(view, startSize: 0))
    where TView : Component, IApply<TData>;

/// <summary>Renders the data into the view that another factory creates.</summary>
public class RenderViewFactory<TData, TView>(IViewFactory<TData, TView> parentFactory) : IViewFactory<TData, TView>
    where TView : IViewRender<TData>
{
    public TView Create(TData data, Transform parent, Vector3 position, Quaternion rotation)
    {
        var view = parentFactory.Create(data, parent, position, rotation);
        view.Render(data);
        return view;
    }
}

public static class ViewFactoryExtensions
{
    /// <summary>Adds a rendered view for each item, from the first of the templates that accepts it.</summary>
    public static List<TView> CreateViews<TData, TView>(
        this BaseViewsAsset<TView> templates, IEnumerable<TData> items, Transform parent)
        where TData : BaseViewData where TView : BaseView<TData>
    {
        var factory = new RenderViewFactory<TData, TView>(new InstantiateViewsFactory<TData, TView>(templates.Views));
        // The spread runs the query at once and keeps the item order. An item that no template
        // accepts throws and ends the whole call.
        return [.. items.Select(item => factory.Create(item, parent, Vector3.Zero, Quaternion.Identity))];
    }

    /// <summary>
    /// Position and rotation are relative to the parent, which must therefore be set first. The
    /// scale is reset to 1.
    /// </summary>
    internal static TView Placed<TView>(this TView view, Vector3 position, Quaternion rotation) where TView : Component
    {
        (view.Transform.LocalPosition, view.Transform.LocalRotation) = (position, rotation);
        return view.Scaled(1);
    }
}

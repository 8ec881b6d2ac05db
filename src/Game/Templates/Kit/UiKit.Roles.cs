using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Kit;

// Stateful views, the roles of their controls, and item containers.
public static partial class UiKit
{
    /// <summary>A stateful view with an object of its own.</summary>
    public static StatefulComponent View(Place place, params ReadOnlySpan<Component> parts) =>
        new StatefulComponent().At(place).Has(parts);

    /// <summary>Makes a screen or a pattern a stateful view, adds the parts to it and returns the view.</summary>
    public static StatefulComponent AsView(this Component owner, params ReadOnlySpan<Component> parts) =>
        owner.Has(parts).Object.GetComponentAlways<StatefulComponent>();

    /// <summary>For a button, or a pattern with one, such as a card or a tab.</summary>
    public static T As<T>(this T part, ButtonRole role) where T : Control =>
        part.WithRole(new ButtonReference((int)role, part.Require<Button>()));

    public static Label As(this Label label, TextRole role) => label.WithRole(new TextReference((int)role, label));

    public static Image As(this Image image, ImageRole role) => image.WithRole(new ImageReference((int)role, image));

    /// <summary>Gives the role to the bar's fill.</summary>
    public static ProgressBar As(this ProgressBar bar, ImageRole role) => bar.WithRole(new ImageReference((int)role, bar.Fill));

    public static Slider As(this Slider slider, SliderRole role) => slider.WithRole(new SliderReference((int)role, slider));

    public static Toggle As(this Toggle toggle, ToggleRole role) => toggle.WithRole(new ToggleReference((int)role, toggle));

    public static Dropdown As(this Dropdown list, DropdownRole role) => list.WithRole(new DropdownReference((int)role, list));

    public static TextField As(this TextField input, TextInputRole role) =>
        input.WithRole(new TextInputReference((int)role, input));

    public static T As<T>(this T part, ObjectRole role) where T : Control =>
        part.WithRole(new ObjectReference((int)role, part.Object));

    /// <summary>Gives the role to the animator on the part's object.</summary>
    public static T As<T>(this T part, AnimatorRole role) where T : Control =>
        part.WithRole(new AnimatorReference((int)role, part.Require<Animator>()));

    /// <summary>Gives the role to the video player on the image.</summary>
    public static Image As(this Image screen, VideoPlayerRole role) =>
        screen.WithRole(new VideoPlayerReference((int)role, screen.Require<VideoPlayer>()));

    /// <summary>Gives the role to the container in the part; see <see cref="OfItems"/>.</summary>
    public static T As<T>(this T part, ContainerRole role) where T : Control =>
        part.WithRole(new ContainerReference((int)role, part.Require<ContainerView>()));

    /// <summary>Makes the part a nested view. The roles inside it then belong to it, not to the view around it.</summary>
    public static T As<T>(this T part, InnerComponentRole role) where T : Control =>
        part.WithRole(new InnerComponentReference((int)role, part.AsView()));

    /// <summary>Makes a row, column, grid or scroll list a container of items from the template with this key.</summary>
    public static T OfItems<T>(this T layout, string templateKey) where T : Control => layout.With(new ContainerView
    {
        Template = Host.Current.Assets.GetTemplate(templateKey),
        Root = layout is ScrollView list ? list.Content : layout.Transform,
    });

    /// <summary>An empty grid for <see cref="OfItems"/>.</summary>
    public static Grid Grid(int columns, float cellWidth, float cellHeight) =>
        new Grid { Columns = columns, Spacing = new Vector2(Gap), CellSize = new(cellWidth, cellHeight) }.At(Box(1000, 200));

    private static T WithRole<T>(this T part, RoleReference reference) where T : Control => part.With(new RoleTag(reference));

    private static T Require<T>(this Control part) where T : class => part.Object.FindInChildren<T>(includeInactive: true)
        ?? throw new InvalidOperationException($"{part.Object.Name} has no {typeof(T).Name} for its role.");
}

/*
 * Builds the page from which a key is chosen. The page holds a recycling list, KeyList fills it
 * with the keys once it has started, and each KeyRow opens the key that it shows.
 */
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery;

/// <summary>Lists every key that the gallery can open.</summary>
internal static class IndexPage
{
    [Template("Gallery")]
    private static void Index(CanvasRoot page) => page.Has(Page(BluePage,
        Ribbon(Blue, "GALLERY"),
        RecyclingList(Stretch(0, 240, 0, 0)).OfItems("GalleryRow").With(new KeyList())));

    [Template("GalleryRow")]
    private static void Row(KeyRow row) =>
        row.AsCell(84).Has(CompactButton(Grey, Text().As(TextRole.Name)).As(ButtonRole.Open).WithWidth(1000));

    private sealed class KeyList : Component
    {
        protected override void OnStarted()
        {
            // Leaves out the gallery's own templates, "Gallery" and "GalleryRow", which start with
            // this word.
            var keys = Stage.Keys(Host.Current.Assets).Where(key => !key.StartsWith("Gallery")).ToList();
            // The list asks for a row's content by index, so a row that is used again gets the
            // text of its new key.
            GetComponent<ContainerView>()!.FillWithItems(keys.Count, (row, index) => row.SetText(TextRole.Name, keys[index]));
        }
    }

    private sealed class KeyRow : UpdatedScrollerCeilView
    {
        protected override void OnCreated() => view.GetButton(ButtonRole.Open).OnClick.Subscribe(_ =>
        {
            // The page goes first, so that it does not stay on top of what is shown next.
            Object.FindInParents<CanvasRoot>()!.Object.Destroy();
            // The key is read from the text at the click, because the row may have shown another
            // key when it was created.
            Stage.Show(Host.Current, view.GetText(TextRole.Name).Value);
        });
    }
}

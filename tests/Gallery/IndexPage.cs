using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery;

/// <summary>Lists every key that the gallery can open.</summary>
internal static class IndexPage
{
    [Template("Gallery")]
    private static void Index(CanvasRoot page)
    {
        var keys = Stage.Keys(Host.Current.Assets).Where(key => key != "Gallery").ToList();
        var list = new VirtualList<Row>
        {
            CreateCell = NewRow,
            BindCell = (row, item) => row.Show(keys[item]),
            CellLength = 104,
            Count = keys.Count,
        };
        page.Has(Page(BluePage, Ribbon(Blue, "GALLERY"), new ScrollView().At(Stretch(0, 240, 0, 0)).Has(list.At(Stretch()))));
    }

    private static Row NewRow()
    {
        var row = new Row();
        return row.Has(CompactButton(Grey, row.name = Text()).WithWidth(1000));
    }

    private sealed class Row : Control
    {
        public Label name = null!;

        public void Show(string key) => name.Text = key;

        protected override void OnEnabled() => Object.FindInChildren<Button>()!.OnClick.Subscribe(_ =>
        {
            Object.FindInParents<CanvasRoot>()!.Object.Destroy();
            Stage.Show(Host.Current, name.Text);
        }).UntilDisabled(this);
    }
}

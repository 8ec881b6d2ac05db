using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery;

/// <summary>Lists every key that the gallery can open.</summary>
internal static class IndexPage
{
    [Template("Gallery")]
    private static void Page(CanvasRoot page)
    {
        var keys = Stage.Keys(Host.Current.Assets).Where(key => key != "Gallery").ToList();
        page.Has(
            Panel(Night, Whole(40, 40, 40, 40),
                Text(Title, Top(80).Sized(900, 80), "GALLERY"),
                new ScrollView().In(Whole(40, 150, 40, 40), 0, 0).Has(
                    new LongList<Row> { MakeCell = NewRow, FillCell = (row, item) => row.Show(keys[item]), CellLength = 92, Spacing = 12, Count = keys.Count }
                        .In(Whole(), 0, 0))));
    }

    private static Row NewRow()
    {
        var row = new Row();
        return row.Has(Press(Grey with { Radius = 24 }, Whole(), row.name = Text(Plain, Whole(32, 0, 32, 0)).ToTheLeft()));
    }

    private sealed class Row : Control
    {
        public Label name = null!;

        public void Show(string key) => name.Text = key;

        protected override void Enabled() => Object.Find<Button>()!.Clicked.Subscribe(_ =>
        {
            Object.FindAbove<CanvasRoot>()!.Object.Destroy();
            Stage.Show(Host.Current, name.Text);
        }).UntilDisabled(this);
    }
}

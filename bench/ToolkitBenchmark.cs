/*
 * Measures two costs of the UI toolkit, each in a host of its own: the memory that a list of 200
 * idle rows allocates per frame, and the time per frame of scrolling through a recycling list.
 * Both put a list on a canvas root, with the same row template and SetUpRow to fill it.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Bench;

internal static class ToolkitBenchmark
{
    private const int Frames = 600;

    /// <summary>Bytes per frame of a screen with 200 stateful views, each of which has had a state set.</summary>
    public static double MeasureIdleGarbage()
    {
        using var host = CreateHost();
        var list = Show(host, ScrollList(Stretch()).OfItems("Bench/Row")).GetComponent<ContainerView>()!;
        list.FillWithItems(Enumerable.Range(0, 200), SetUpRow);
        // These 600 frames absorb what filling the list still causes; only the next 600 are
        // counted.
        host.Step(Frames);
        // The counter covers the calling thread alone, so allocations on other threads are left
        // out.
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(Frames);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }

    /// <summary>Scrolls a page-high list through 10,000 rows, two rows a frame.</summary>
    public static (int CellViews, double MillisecondsPerFrame) MeasureScrolling()
    {
        using var host = CreateHost();
        var list = Show(host, RecyclingList(Stretch()).OfItems("Bench/Row"));
        list.GetComponent<ContainerView>()!.FillWithItems(10_000, SetUpRow);
        var frames = 0;
        var seconds = Measure.Seconds(() =>
        {
            for (; list.EndDataIndex < 9_999; frames++)
            {
                // With cells of 180, a step of 400 passes 400 / 180 = 2.2 rows.
                list.ScrollPosition += 400;
                host.Step();
            }
        });
        return (list.Container.Object.Children.Count, seconds * 1000 / frames);
    }

    [Template("Bench/Row")]
    private static void Row(UpdatedScrollerCeilView cell) => cell.AsCell(180).WithStates(StateRole.Active, StateRole.Ready)
        .Has(ListRow(
            RowText(Text().As(TextRole.Name), Left(300).Sized(400, 56)),
            CompactButton(Gold, "CLAIM").At(Right(140)).DisabledIn(StateRole.Active)));

    /// <summary>
    /// Rows 0, 3 and 6 are Ready; 1, 2, 4 and 5 are Active, the state in which the CLAIM button is
    /// disabled. Of 200 rows, 67 are Ready.
    /// </summary>
    private static void SetUpRow(StatefulComponent row, int index)
    {
        row.SetText(TextRole.Name, index);
        row.SetState(index % 3 == 0 ? StateRole.Ready : StateRole.Active);
    }

    /// <summary>
    /// This assembly is added to the game's own because the template named Bench/Row is declared
    /// here.
    /// </summary>
    private static Host CreateHost() => new(Skirmish.Program.Options with
    {
        Start = null,
        Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(ToolkitBenchmark).Assembly],
    });

    private static T Show<T>(Host host, T control) where T : Control
    {
        host.Scenes.Active.Add(new CanvasRoot().Has(control));
        return control;
    }
}

/*
 * Builds the panels that lie over the running game: frame times with information lines, and a
 * table of owners. The template methods create the controls and store them in fields of the view
 * they receive, through which the view fills them later. Panel gives both panels their look, their
 * corner and a size that follows their content. OwnerStats serves as a template for rows and is
 * also called directly for the table's header, which keeps the columns aligned.
 */
using Skirmish.Data;
using Skirmish.Debug.Overlay;
using Skirmish.Framework;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>Performance, versions and owners over the running game. Only their buttons take the pointer.</summary>
internal static class DebugOverlay
{
    private const float Width = 640, Line = 40, SmallestUnitName = 22;

    [Template("Console/InfoOverlay")]
    private static void Information(DebugInfoContainerView view)
    {
        // Two columns of 490 with 20 between them make the panel 1000 wide inside. In a wide
        // window a single column of 640 - 40 = 600 matches the width of the frame times above it.
        var lines = new Grid { Columns = 2, CellSize = new Vector2(490, Line), Spacing = new Vector2(20, 0) };
        lines.WhenWide(isWide =>
        {
            lines.Columns = isWide ? 1 : 2;
            lines.CellSize = new Vector2(isWide ? Width - 40 : 490, Line);
        });
        view.frames = UiKit.Group(Box(Width - 40, 130),
            view.frameRate = Caption("", TopLeft(90, 26).Sized(180, 60)),
            view.frameTime = Caption("", TopLeft(260, 32).Sized(140, 44)),
            view.worstTime = Caption("", TopLeft(430, 32).Sized(190, 44), Warning),
            new FrameTimeGraph { Times = view.times }.At(Bottom(36).Sized(Width - 40, 64)));
        // The view starts inactive. The button is a sibling of the panel, not a part of it, so
        // hiding the panel does not hide the button.
        view.Named("DebugView").Inactive().Has(new CanvasRoot { Layer = CanvasLayers.DebugInfo }.Has(
            Panel(TopLeft(12, 190), view.frames, view.container = lines),
            view.collapseButton = IconButton("ChartLine").At(TopLeft(40, 150).AtWindow())));
    }

    /// <summary>
    /// Both labels fill the whole line and differ in alignment, so the name stands on the left and
    /// the value on the right at whatever width the grid gives.
    /// </summary>
    [Template("Console/InfoLine")]
    private static void InfoLine(DebugLineView view) => view.At(Box(300, Line)).Has(
        view.label = Caption("", Stretch(), Muted), view.value = Caption("", Stretch(), align: TextAlign.Right));

    [Template("Console/OwnersOverlay")]
    private static void Owners(EnemiesStatsDrawer drawer)
    {
        var header = new OwnerStatsView();
        // Has to run first, because it creates the labels that the next lines fill.
        OwnerStats(header);
        (header.owner.Text, header.power.Text) = ("Owner", "Power");
        // Zip stops at the shorter side: there are four labels, so unit types after the fourth get
        // no heading.
        foreach (var (type, label) in Enum.GetNames<UnitType>().Zip(header.units)) label.Text = type;
        drawer.rows = new Column();
        drawer.Named("OwnersOverlay").Has(new CanvasRoot { Layer = CanvasLayers.DebugInfo }.Has(
            drawer.root = Panel(BottomLeft(12, 260), drawer.rows.Has(header)).Inactive()));
    }

    [Template("Console/AutoBattleLines")]
    private static void AutoBattleLines(SceneObject lines) => lines.Has(new CanvasRoot { Layer = CanvasLayers.BattlefieldSigns }
        .Has(new DrawPathSystem { ReceivesPointer = false }.At(Stretch().AtWindow())));

    [Template("Console/OwnerStats")]
    private static void OwnerStats(OwnerStatsView view)
    {
        // The plate is white so that the image's colour alone decides what shows. It stays clear
        // until showOwner is called, which leaves the header without a mark.
        var mark = Fill(Color.White, Left(10).Sized(20, 20), 4);
        mark.Color = Color.Clear;
        // Columns are 176 wide and 188 apart, so 12 stays free between them. The fourth is centred
        // at 336 + 3 * 188 = 900 and ends at 988, inside the row's 1000.
        view.units = [.. Enumerable.Range(0, 4).Select(i => Caption("", Left(336 + i * 188).Sized(176, 44)))];
        foreach (var unit in view.units) unit.MinFontSize = SmallestUnitName;
        view.At(Box(1000, 48)).Has(
            [mark, view.owner = Caption("", Left(80).Sized(104, 44), isBold: true),
                view.power = Caption("", Left(182).Sized(100, 44), align: TextAlign.Right), .. view.units]);
        // Owners beyond the palette start again at its first colour. The index must not be
        // negative, because the remainder would be too.
        view.showOwner = index => mark.Color = Palette.Owners[index % Palette.Owners.Count];
    }

    /// <param name="corner">The position of the panel's outer corner.</param>
    private static Image Panel(Kit.Style.Place corner, params ReadOnlySpan<Component> parts)
    {
        var panel = Overlay(parts).At(corner.AtWindow()).Wide(corner.AtWindow(), CompactScale)
            .With(new Column { Padding = new Padding(20, 12, 20, 12), Spacing = 8 },
                new ContentFitter { Width = true, Height = true });
        // The pivot on the anchored corner makes the panel grow away from that corner as its
        // content changes.
        panel.Transform.Pivot = corner.AnchorMin;
        return panel;
    }
}

using Skirmish.Debug.Console;
using Skirmish.Debug.Logs;
using Skirmish.Debug.Menu;
using Skirmish.Framework;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>
/// The developers' console, docked around the running game: commands on its left, the log below it. In a narrow window the
/// commands are above the log.
/// </summary>
internal static class ConsoleScreen
{
    private const float CommandsWidth = 1250, NavigationWidth = 370, HeaderHeight = 76, LogHeight = 760, WideLogHeight = 500;

    [Template(DebugConsoleModel.Menu)]
    private static void Console(DebugConsoleView view)
    {
        var commands = Dock(Compact(Header(view), Navigation(view).OnlyInWide(), Commands(view)))
            .At(Stretch(0, 0, 0, LogHeight).AtWindow()).Wide(AlongLeft(CommandsWidth * CompactScale));
        var log = Dock(Compact(view.logs = Logs())).At(AlongBottom(LogHeight)).Wide(BesideCommands());
        view.Named("DebugConsole").Has(new CanvasRoot { Layer = CanvasLayers.Debug, Order = 1 }.Has(
            view.openBtn = IconButton("Console").Inactive(),
            (view.main.root = UiKit.Group(Stretch()).Inactive().With(new GameBesideConsole { commands = commands, log = log }))
                .Has(commands, log),
            view.authentication.parent = Password(view.authentication)));
    }

    private static Place BesideCommands()
    {
        var (left, height) = (CommandsWidth * CompactScale, WideLogHeight * CompactScale);
        return AlongBottom(height) with { Position = new Vector2(left, height) / 2, Size = new Vector2(-left, height) };
    }

    private static Image Header(DebugConsoleView view) => Fill(Surface, TopStrip(HeaderHeight, HeaderHeight / 2), 0).Has(
        Caption("Developer console", Left(170).Sized(300, 50), isBold: true),
        (view.main.search = SearchField("Search commands"))
            .At(TopStrip(LineHeight, HeaderHeight + 44, 20)).Wide(Stretch(NavigationWidth + 20, 10, 220, 10)),
        view.main.expandGroups = IconButton("UnfoldMoreHorizontal").At(Right(174)),
        view.main.collapseGroups = IconButton("UnfoldLessHorizontal").At(Right(110)),
        view.main.closeBtn = IconButton("Close").At(Right(46)));

    private static ScrollView Navigation(DebugConsoleView view) =>
        new ScrollView().At(Stretch(10, HeaderHeight, CommandsWidth - NavigationWidth, 0)).Has(
            view.main.navigation = List(spacing: 4, new Padding(0, 14, 0, 14)));

    private static ScrollView Commands(DebugConsoleView view)
    {
        view.main.defaultGroup = Host.Current.Assets.Instantiate<Group>(DebugConsoleModel.Group).SetLabel("");
        view.main.scroll = new ScrollView().At(Stretch(20, HeaderHeight + 84, 20, 0))
            .Wide(Stretch(NavigationWidth + 20, HeaderHeight + 16, 20, 0));
        view.main.content = List(spacing: 10, new Padding(0, 0, 0, 20));
        return view.main.scroll.Has(view.main.content.Has(view.main.defaultGroup));
    }

    private static Column List(float spacing, Padding padding) =>
        new Column { Spacing = spacing, StretchesChildren = true, Padding = padding }.At(TopStrip(0, 0))
            .With(new ContentFitter { Height = true });

    [Template("Console/LevelButtons")]
    private static void LevelButtons(LevelButtonsView view)
    {
        const float size = 0.15f, left = 0.2f, right = 0.8f;
        var canvas = new CanvasRoot { Layer = CanvasLayers.BattlefieldSigns };
        var length = canvas.ReferenceSize.X * size;
        view.Named("LevelButtons").Has(canvas.Has(
            view.previous = EdgeButton(new Vector2(left + size / 2, 1), length),
            view.next = EdgeButton(new Vector2(right - size / 2, 1), length)));
    }

    private static Button EdgeButton(Vector2 anchor, float length) =>
        new Button { HasPressAnimation = false, CanHaveFocus = false }
            .At(new Place(anchor, anchor, new Vector2(0, -length / 2), new Vector2(length)).AtWindow());

    [Template(DebugConsoleModel.Group)]
    private static void Group(Group group)
    {
        const float titleHeight = 48;
        var layout = new Column { StretchesChildren = true, Spacing = Gap, Padding = new Padding(0, 0, 0, 12) };
        group.At(Box(300, 0)).With(layout).Has(
            (group.expandButton = Flat(Back)).At(Box(300, titleHeight)).Has(
                group.expandIcon = UiKit.Icon("ChevronRight", Left(14).Sized(30, 30), Muted).Inactive(),
                group.collapseIcon = UiKit.Icon("ChevronDown", Left(14).Sized(30, 30), Muted),
                group.label = Caption("", Stretch(36, 0, 0, 0), isBold: true),
                Fill(Line, BottomStrip(2, 0), 0)),
            group.contentLine = new Column { StretchesChildren = true, Spacing = Gap },
            group.contentGrid = new EqualColumns());
    }

    [Template("Console/GroupLink")]
    private static void GroupLink(GroupLinkView view) => view.At(Box(300, 46)).Has((view.button = Flat(Back)).Has(
        view.label = Name(Stretch(16, 0, 44, 0)),
        view.count = Caption("", Stretch(0, 0, 16, 0), Muted, TextAlign.Right)));

    // Plain text may be cut off.
    private static Label Name(Place place)
    {
        var name = Caption("", place);
        name.IsRichText = false;
        return name;
    }

    private static Control Password(DebugConsoleView.AuthenticationReferences view) => UiKit.Group(Stretch(),
        Fill(Color.Black.WithAlpha(0.5f), Stretch().AtWindow(), 0),
        Fill(Back, Box(760, 300), 12).Has(
            Caption("Developer console", Top(50).Sized(680, 50), isBold: true),
            (view.closeBtn = IconButton("Close")).At(TopRight(48, 48)),
            (view.input = SearchField("Password", "Lock", isMasked: true)).At(Center(0, -4).Sized(680, 64)),
            view.exception = Caption("* Wrong password", Bottom(56).Sized(680, 50), Error))).Inactive();

    private static LogsView Logs()
    {
        var view = new LogsView { tagColors = TagColors, list = UiKit.RecyclingList(Stretch(), spacing: 0) };
        return view.At(Stretch()).Has(
            Fill(Surface, TopStrip(HeaderHeight, HeaderHeight / 2), 0).Has(
                Chips(Stretch(), view.info = Chip("Info", Muted), view.warning = Chip("Warning", Warning),
                    view.error = Chip("Error", Error)),
                (view.filter = SearchField("Filter"))
                    .At(Right(336).Sized(250, LineHeight)).Wide(Right(436).Sized(450, LineHeight)),
                view.copyBtn = IconButton("ContentCopy").At(Right(174)),
                view.shareBtn = IconButton("ShareVariant").At(Right(110)),
                view.clearBtn = IconButton("DeleteOutline").At(Right(46))),
            new Column { Spacing = Gap, StretchesChildren = true }.At(Stretch(20, HeaderHeight + Gap, 0, 6)).Has(
                view.tags = new Grid
                {
                    CellSize = new Vector2(300, 46),
                    Spacing = new Vector2(Gap, 6),
                    Alignment = Vector2.UnitY,
                },
                view.list.With(new LayoutOverride { FlexibleHeight = 1 })));
    }

    private static Row Chips(Place place, params ReadOnlySpan<Component> chips) =>
        new Row { Spacing = Gap, Alignment = new Vector2(0, 0.5f), Padding = new Padding(20, 0, 0, 0) }.At(place).Has(chips);

    [Template("Console/TagChip")]
    private static void TagChip(FilterChip chip) => FillChip(chip, "", Muted);

    private static FilterChip Chip(string text, Color color) => FillChip(new FilterChip(), text, color);

    private static FilterChip FillChip(FilterChip chip, string text, Color color)
    {
        var mark = Fill(Color.White, Left(26).Sized(16, 16));
        (chip.color, chip.controlWidth) = (color, 64);
        chip.At(Box(200, 46)).Has((chip.button = Flat(Raised)).Has(mark, chip.label = Caption(text, Stretch(44, 0, 16, 0))));
        chip.IsOn.Subscribe(isOn => (mark.Color, chip.label.Color) = isOn ? (chip.color, Bright) : (Line, Muted));
        return chip;
    }

    [Template("Console/LogLine")]
    private static void LogLine(LogLineView view)
    {
        const float height = 42;
        var (back, mark) = (Fill(Color.White, Stretch(), 0), Fill(Color.White, Left(3).Sized(6, height), 0));
        view.AsCell(height);
        view.copy = new Button { HasPressAnimation = false };
        view.Has(view.copy.At(Stretch()).Has(back, mark,
            view.time = Caption("", Left(122).Sized(204, height), Muted),
            view.tag = Caption("", Left(342).Sized(224, height)),
            view.message = Caption("", Stretch(466, 0, 40, 0))));
        view.message.IsRichText = false;
        view.showLevel = level =>
        {
            var color = level switch { LogLevel.Log => Muted, LogLevel.Warning => Warning, _ => Error };
            (mark.Color, back.Color) = (color, color == Error ? Raised : Back);
            view.message.Color = color == Muted ? Bright : color;
        };
    }
}

/*
 * Builds the console page from fixed lists. Console places one dock with the commands and one with
 * the log, and gives both a place for narrow and another for wide windows. Sizes count in the
 * docks' inner units, which Compact draws at 0.76 in a wide window, so the outer wide places
 * multiply by CompactScale while the contents do not. The tag list feeds both the filter chips and
 * the colours of the log lines. BattleBesideConsole sits on the page itself and reframes the
 * battle whenever the window size changes.
 */
using Skirmish.Battle.Input;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>
/// The debug console, docked around the running battle: commands on its left, the log below it. In a narrow window the commands
/// are above the log.
/// </summary>
internal static class DebugConsole
{
    /// <summary>
    /// CommandsWidth, NavigationWidth and WideLogHeight matter in a wide window and are unscaled:
    /// the commands dock takes 1250 * 0.76 = 950 page units there, and the log 500 * 0.76 = 380.
    /// LogHeight is for the narrow layout, which is not scaled.
    /// </summary>
    private const float CommandsWidth = 1250, NavigationWidth = 370, HeaderHeight = 76, LogHeight = 760, WideLogHeight = 500;

    /// <summary>
    /// The navigation entries in display order, the first drawn as selected. The counts are typed
    /// in, not taken from Commands(), so a changed section needs its number changed here too:
    /// "Time" says 9 for its nine buttons.
    /// </summary>
    private static readonly (string Name, int Count)[] groups =
    [
        ("Essential", 3), ("Configs", 4), ("Level", 2), ("Time", 9), ("Vip", 14), ("Speed Up", 3), ("Soft Currency", 5),
        ("Minus Soft Currency", 6), ("Hard Currency", 6), ("Minus Hard Currency", 6), ("Currency", 5), ("Minus Currency", 5),
        ("Event Currency", 5), ("Keys", 5), ("Front Line Supplies", 1), ("Arena", 7), ("Additional", 4), ("Adaptive Ai", 4),
        ("Biome", 1), ("Battle pass", 5), ("Race event", 2), ("Auto Battler", 2), ("Coins idle income", 3),
        ("Activity's activate", 18), ("Activity's disable", 18), ("Units", 2), ("Tank", 6), ("Helicopter", 6), ("Hovercraft", 6),
        ("Buffer", 6), ("Other", 2), ("Debug Overlay", 9),
    ];

    /// <summary>
    /// Order and names both matter: LogView breaks the chips after the fourth entry, and Lines
    /// finds a line's tag colour by the exact name.
    /// </summary>
    private static readonly (string Name, Color Color, bool IsOn)[] tags =
    [
        ("Ads", TagColors[3], true), ("Analytics", TagColors[4], false), ("CloudSave", TagColors[0], true),
        ("Navigation", TagColors[1], false), ("Progress", TagColors[5], true), ("RemoteServices", TagColors[2], true),
        ("Storage", TagColors[1], true),
    ];

    /// <summary>
    /// Oldest first, because Lines stacks them downwards and keeps the last one in view. An entry
    /// with an empty time and tag continues the one above it, as the stack trace does.
    /// </summary>
    private static readonly (string Time, Color Level, string Tag, string Message)[] log =
    [
        ("19:41:57.844", Muted, "Progress", "Configuration 1.4.2 loaded in 41 ms"),
        ("19:41:58.010", Muted, "Ads", "Local ads are ready"),
        ("19:41:58.204", Muted, "Storage", "Loaded 14 chunks, 38 KB in 6 ms"),
        ("19:41:58.361", Muted, "RemoteServices", "Connection: local. Session restored, expires in 58 min"),
        ("19:41:58.902", Muted, "CloudSave", "Sync is active. Both copies are equal"),
        ("19:42:03.118", Muted, "Progress", "Level 12 started: crossed_swords, 2 owners, difficulty Normal"),
        ("19:42:11.540", Warning, "Ads", "No rewarded ad is ready for ad_rewarded_xcoins"),
        ("19:42:16.007", Muted, "Progress", "+1000 Coins (debug menu), balance 13 480"),
        ("19:42:21.733", Error, "RemoteServices", "Request failed: GET /v2/account, status 503, attempt 2 of 5"),
        ("", Error, "", "    at ServicesClient.Send(Request request)  ServicesClient.cs:118"),
        ("", Error, "", "    at AccountUpdater.Refresh()  AccountUpdater.cs:41"),
        ("19:42:22.041", Muted, "RemoteServices", "Account refreshed after 3 attempts"),
        ("19:42:30.250", Muted, "Storage", "Saved arena_data, 2.1 KB"),
    ];

    /// <summary>
    /// In a narrow window the commands end LogHeight above the bottom edge, exactly where the log
    /// begins. In a wide one they become a strip on the left, and BesideCommands starts the log at
    /// that strip's right edge.
    /// </summary>
    [Template("Sketch/DeveloperConsole")]
    private static void Console(CanvasRoot page) => page.With(new BattleBesideConsole()).Has(
        Dock(Compact(
                Header(),
                Navigation().OnlyInWide(),
                new Mask().At(Stretch(20, HeaderHeight + 84, 20, 0)).Wide(Stretch(NavigationWidth + 20, HeaderHeight + 16, 20, 0))
                    .Has(Commands())))
            .At(Stretch(0, 0, 0, LogHeight)).Wide(AlongLeft(CommandsWidth * CompactScale)),
        Dock(Compact(LogHeader(), LogView())).At(BottomStrip(LogHeight, LogHeight / 2)).Wide(BesideCommands()));

    /// <summary>
    /// Must use the same scaled width as the commands dock, or the two overlap or leave a gap.
    /// </summary>
    private static Place BesideCommands()
    {
        var (left, height) = (CommandsWidth * CompactScale, WideLogHeight * CompactScale);
        // The strip spans the window's width, so a size of -950 shortens it by the commands dock,
        // and moving its centre right by half of that, 475, puts the whole cut on the left.
        return AlongBottom(height) with { Position = new Vector2(left, height) / 2, Size = new Vector2(-left, height) };
    }

    /// <summary>
    /// In a narrow window the search field hangs below the header, from 92 to 148, which is why the
    /// commands start at 160. In a wide one it moves into the header and leaves 220 on the right
    /// for the three buttons.
    /// </summary>
    private static Image Header() => Fill(Surface, TopStrip(HeaderHeight, HeaderHeight / 2), 0).Has(
        Caption("Developer console", Left(170).Sized(300, 50), isBold: true),
        SearchField("Search 190 commands")
            .At(TopStrip(LineHeight, HeaderHeight + 44, 20)).Wide(Stretch(NavigationWidth + 20, 10, 220, 10)),
        IconButton("UnfoldMoreHorizontal").At(Right(174)), IconButton("UnfoldLessHorizontal").At(Right(110)),
        IconButton("Close").At(Right(46)));

    /// <summary>
    /// The right inset of 1250 - 370 = 880 keeps the list inside the navigation strip, and the mask
    /// cuts off entries that do not fit the height.
    /// </summary>
    private static Mask Navigation() => new Mask().At(Stretch(10, HeaderHeight, CommandsWidth - NavigationWidth, 0)).Has(
        new Column { Spacing = 4, StretchesChildren = true, Alignment = new Vector2(0, 1), Padding = new Padding(0, 14, 0, 0) }
            .At(Stretch())
            .Has([.. groups.Select((group, i) => NavigationItem(group.Name, group.Count, isSelected: i == 0))]));

    private static Column Commands() =>
        new Column { Spacing = 10, Alignment = new Vector2(0, 1) }.Has(
            Section("Essential", Field("Load level", "12"), Field("Set Arena level"), Field("Print Pref")),
            Section("Configs",
                Choice("Select Version", "1.4.2"), Choice("Select Language", "English"),
                Button("Copy IDFA"), Button("Copy IDFV")),
            Section("Level", Button("Win", Good), Button("Fail", Error)),
            Section("Time", Buttons(
                "+1 min", "+10 min", "+30 min", "+1 hour", "+6 hour", "+12 hour", "+24 hour", "+48 hour", "+72 hour")),
            Section("Vip", Buttons("+1 min", "+30 min", "+1 hour", "+6 hour", "+12 hour", "+24 hour", "+30 days",
                "-1 min", "-30 min", "-1 hour", "-6 hour", "-12 hour", "-1 day", "-30 days")),
            Section("Speed Up", Buttons("x1", "x2", "x5")),
            Section("Soft Currency",
                [.. Buttons("+100 Coins", "+1000 Coins", "+10,000 Coins", "+100,000 Coins"), Field("Add Coins")]),
            Section("Minus Soft Currency", Buttons(
                "-1 Coins", "-10 Coins", "-100 Coins", "-1000 Coins", "-10,000 Coins", "-100,000 Coins")),
            Section("Additional", Toggle("Debug Ai Handler", false), Toggle("Has Interstitials", true),
                Button("Soft Skip Tutorials"), Toggle("Is Tutorials Hard Skipped", false)),
            Section("Adaptive Ai", Toggle("Bot Stats", true), Button("Easy"), Button("Normal"), Button("Hard")),
            Section("Biome", Selector("Current biome", "meadow")));

    /// <summary>
    /// The wide width is 1250 - 370 - 40 = 840, the same as the commands mask in Console, whose
    /// insets are 390 on the left and 20 on the right. Change them together.
    /// </summary>
    private static Control Section(string title, params Control[] elements) =>
        Group(title, width: 1040, wideWidth: CommandsWidth - NavigationWidth - 40, elements);

    /// <summary>
    /// A leading minus marks a command that takes something away and colours it as a warning. The
    /// first character is read without a check, so a caption must not be empty.
    /// </summary>
    private static Control[] Buttons(params string[] captions) =>
        [.. captions.Select(caption => Button(caption, caption[0] == '-' ? Warning : null))];

    /// <summary>
    /// Both places of the filter keep its right edge 149 from the side, clear of the share button,
    /// which reaches 138. The wider one grows to the left.
    /// </summary>
    private static Image LogHeader() => Fill(Surface, TopStrip(HeaderHeight, HeaderHeight / 2), 0).Has(
        Chips(Stretch(), ("Info 812", Muted, true), ("Warning 6", Warning, true), ("Error 1", Error, true)),
        SearchField("Filter").At(Right(304).Sized(310, LineHeight)).Wide(Right(404).Sized(510, LineHeight)),
        IconButton("ShareVariant").At(Right(110)), IconButton("DeleteOutline").At(Right(46)));

    // In a narrow window the tags take two lines.
    private static Control LogView()
    {
        var first = Chips(TopStrip(62, 31), tags[..4]);
        // The chips must have their sizes as soon as they are built, since these are summed here.
        // Both rows have the same left padding, so a second row shifted by this sum, with one gap
        // per chip, continues the first at the normal spacing.
        var width = first.Object.Children.Sum(chip => ((RectTransform)chip.Transform).Size.X + Gap);
        // The log starts below the tags: at 122 in a narrow window, where the second row ends at
        // 54 + 62 = 116, and at 66 in a wide one, where a single row ends at 62.
        return UiKit.Group(Stretch(0, HeaderHeight, 0, 0),
            first,
            UiKit.Group(Stretch(0, 54, 0, 0), Chips(TopStrip(62, 31), tags[4..])).Wide(Stretch(width, 0, 0, 0)),
            new Mask().At(Stretch(0, 122, 0, 6)).Wide(Stretch(0, 66, 0, 6)).Has(Lines()));
    }

    private static Row Chips(Place place, params (string Name, Color Color, bool IsOn)[] chips) =>
        new Row { Spacing = Gap, Alignment = new Vector2(0, 0.5f), Padding = new Padding(20, 0, 0, 0) }.At(place)
            .Has([.. chips.Select(chip => Chip(chip.Name, chip.Color, chip.IsOn))]);

    // The newest line is always visible.
    private static Column Lines()
    {
        var lines = new Column { StretchesChildren = true }.With(new ContentFitter { Height = true });
        // With the pivot on the bottom edge, the fitted height grows upwards from the bottom of
        // the mask, so it is the oldest lines that get cut off.
        lines.Transform.Pivot = new Vector2(0.5f, 0);
        // A line whose tag is not in the list, such as the stack trace with its empty tag, gets
        // the default colour instead of failing.
        return lines.At(BottomStrip(0, 0)).Has([.. log.Select(line =>
            LogLine(line.Time, line.Level, line.Tag, tags.FirstOrDefault(tag => tag.Name == line.Tag).Color, line.Message))]);
    }

    /// <summary>Moves the battle into the part of a wide window that the console leaves free.</summary>
    private sealed class BattleBesideConsole : Component
    {
        // On a resize, the level has framed the battle again before this.
        protected override void OnStarted() =>
            Frames.Watch(() => Host.Current.Canvases.WindowSize).Subscribe(MoveBattle).UntilDestroyed(this);

        /// <summary>
        /// Widens the view until the battle fits the free area, then shifts the camera so that the
        /// battle is centred there. The field of view is multiplied, not set, so the level must
        /// have framed the battle anew before each call, or the widening adds up.
        /// </summary>
        private void MoveBattle(Vector2 window)
        {
            var (canvas, touch) = (GetComponent<CanvasRoot>()!, Host.Current.Scenes.FindAll<TouchCamera>().FirstOrDefault());
            // Without a touch camera there is nothing to move, and in a narrow window the battle
            // keeps the framing it has.
            if (touch == null || !Host.Current.Canvases.IsWide) return;
            // Converts the docks' inner units to pixels: the window's height covers the reference
            // height plus both margins, and the docks are shrunk by CompactScale.
            var pixelsPerUnit = window.Y / (canvas.ReferenceSize.Y + 2 * canvas.Margin.Y) * CompactScale;
            var (left, bottom) = (CommandsWidth * pixelsPerUnit, WideLogHeight * pixelsPerUnit);
            // The larger ratio wins, so that the battle fits both ways. In a 1600 x 900 window
            // with 400 taken on the left and 180 at the bottom, the ratios are 1.33 and 1.25, and
            // the view widens by 1.33. The zoom limit rises to the same value.
            touch.zoomMax = touch.camera.FieldOfView *= Math.Max(window.X / (window.X - left), window.Y / (window.Y - bottom));
            // The centre of the free area, with y counted from the top: (1000, 360) in the example
            // above.
            var free = new Vector2((left + window.X) / 2, (window.Y - bottom) / 2);
            // The ground point from the middle of the window ends up in the middle of the free
            // area. Both points have height 0, so the camera keeps its height. This has to follow
            // the change of the field of view, which the rays depend on.
            touch.Transform.Position += GroundAt(window / 2) - GroundAt(free);
            // Equal limits leave the camera a single allowed position, the one just found.
            touch.MinPosition = touch.MaxPosition = touch.Transform.Position;

            Vector3 GroundAt(Vector2 pixel) => touch.camera.ScreenPointToRay(pixel).GetPointAtHeight(0);
        }
    }
}

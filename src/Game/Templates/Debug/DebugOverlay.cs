using Skirmish.Templates.Kit;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>Performance, versions and owners over the running battle. It lets the pointer through.</summary>
internal static class DebugOverlay
{
    /// <summary>Information lines, and the owners of the level. In a narrow window both are as wide as the page.</summary>
    [Template("Sketch/DeveloperOverlay")]
    private static void Information(CanvasRoot page) => page.Has(
        Overlay(
                Caption("<size=52><b><color=#63D68B>60</color></b></size> fps", TopLeft(100, 50).Sized(160, 60)),
                Caption("16.6 ms", TopLeft(260, 56).Sized(130, 44)),
                Caption("worst 36 ms", TopLeft(420, 56).Sized(180, 44), Warning),
                new FrameTimeGraph { Times = [.. Enumerable.Range(0, 120).Select(FrameTime)] }
                    .At(TopRight(290, 48).Sized(420, 68)).Wide(Top(130).Sized(600, 76)),
                IconButton("ChevronUp").At(TopRight(44, 48)),
                Values(Value("Memory", "81 / 553 MB"), Value("Device", "6.2 / 15.9 GB"), Value("Build", "1482"),
                    Value("Revision", "16a45e4 main")).At(BottomLeft(260, 106).Sized(480, 180)).Wide(Top(268).Sized(600, 180)),
                Values(Value("Config", "1.4.2"), Value("Server", "local, connected", Good), Value("Clock", "19:42:31"),
                    Value("Shifted", "+24 h", Warning)).At(BottomRight(260, 106).Sized(480, 180)).Wide(Top(438).Sized(600, 180)))
            .At(Top(310).Sized(1040, 306)).Wide(TopLeft(258, 222).Sized(640, 544).AtWindow(), CompactScale),
        Overlay(new Column { StretchesChildren = true, Padding = new Padding(20, 12, 20, 12) }.Has(
                Owner(null, "Owner", "Power", "Tank", "Helicopter", "Hovercraft", "Buffer"),
                Owner(Palette.Owners[0], "Player", "4 218", "Titan 6", "Comet 5", "Breaker 9", "Conductor 7"),
                Owner(Palette.Owners[1], "Bot 1", "3 902", "Volcano 5", "Swift 8", "Breaker 8", "Buffer 12"),
                Owner(Palette.Owners[2], "Bot 2", "3 611", "Badger 10", "Comet 3", "Otter 9", "Prism 7")))
            .At(Bottom(440).Sized(1040, 216)).Wide(TopLeft(402, 524).Sized(1020, 216).AtWindow(), CompactScale));

    private static Column Values(params ReadOnlySpan<Component> values) => new Column { StretchesChildren = true }.Has(values);

    private static Control Owner(Color? color, string name, string power, params string[] units)
    {
        var textColor = color == null ? Muted : Bright;
        return UiKit.Group(Center().Sized(920, 48),
        [
            Fill(color ?? Color.Clear, Left(10).Sized(20, 20), 4),
            Caption(name, Left(90).Sized(120, 44), textColor, isBold: color != null),
            Caption(power, Left(210).Sized(110, 44), textColor, TextAlign.Right),
            .. units.Select((unit, i) => Caption(unit, Left(374 + i * 172).Sized(168, 44), textColor)),
        ]);
    }

    private static float FrameTime(int frame) =>
        frame % 47 == 31 ? 36 : frame % 23 == 9 ? 21 : 15.2f + frame * 7 % 5 * 0.4f;
}

using Skirmish.Templates;
using Skirmish.Templates.Battle;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Cards;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// The garage as it is meant to look.
internal static class GarageSample
{
    private static readonly (string Name, Func<Look, Model> Model)[] units =
    [
        ("TANK", Units.Tank), ("COPTER", Units.Helicopter), ("HOVER", Units.Hovercraft), ("BUFFER", Units.Buffer),
        ("MORTAR", Units.Mortar), ("FROST", Units.Frost), ("STORM", Units.Storm), ("MEDIC", Units.Medic),
        ("TANK", Units.Tank), ("COPTER", Units.Helicopter), ("HOVER", Units.Hovercraft), ("BUFFER", Units.Buffer),
    ];
    private static readonly int[] rarities = [0, 1, 2, 3, 4, 5, 2, 1, 0, 1, -1, -1];

    [Template("Samples/Garage")]
    private static void Garage(CanvasRoot page) => page.Has(
        MenuSample.Header(),
        Dim(),
        Popup(Top(881).Sized(976, 1358),
            Text(Title, Top(66), "MY SQUAD"),
            Row(0, 273),
            Text(Heading, Top(500), "COLLECTION"),
            Row(4, 703),
            Row(8, 1019),
            Press(Green with { Radius = 40 }, Bottom(100), Text(OnButton, text: "UPGRADE"))),
        MenuSample.Footer(chosen: 2));

    private static Control Row(int first, float y) => new Control().In(Top(y).Sized(924, 290), 0, 0)
        .Has([.. Enumerable.Range(0, 4).Select(column => Card(first + column, 108 + 236 * column))]);

    private static Button Card(int unit, float x)
    {
        var (name, model) = units[unit];
        var isLocked = rarities[unit] < 0;
        return UnitCard(isLocked ? Locked : Rarities[rarities[unit]], Left(x),
            Text(Small, text: $"LV {(unit == 4 ? 15 : 9 - unit % 8)}"),
            Portrait(name, model(new Look { Tint = Palette.Owners[0] })).Greyed(isLocked),
            Text(OnCard, text: name),
            Fill(Done, (12 + 7 * (unit % 8)) / 100f),
            Text(Tiny, text: $"{12 + 7 * (unit % 8)}/100"));
    }
}

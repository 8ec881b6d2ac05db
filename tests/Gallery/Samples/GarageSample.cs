using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Cards;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// The garage as it is meant to look.
internal static class GarageSample
{
    private static readonly (string Name, string Icon)[] units =
    [
        ("TANK", "Tank"), ("COPTER", "Helicopter"), ("HOVER", "Ferry"), ("BUFFER", "RadioTower"),
        ("MORTAR", "Tank"), ("FROST", "Snowflake"), ("STORM", "LightningBolt"), ("MEDIC", "MedicalBag"),
        ("TANK", "Tank"), ("COPTER", "Helicopter"), ("HOVER", "Ferry"), ("BUFFER", "RadioTower"),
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
        var (name, icon) = units[unit];
        var isLocked = rarities[unit] < 0;
        return UnitCard(isLocked ? Locked : Rarities[rarities[unit]], Left(x),
            Text(Small, text: $"LV {(unit == 4 ? 15 : 9 - unit % 8)}"),
            Icon(icon, color: isLocked ? Color.White.WithAlpha(0.5f) : null),
            Text(OnCard, text: name),
            Fill(Done, (12 + 7 * (unit % 8)) / 100f),
            Text(Tiny, text: $"{12 + 7 * (unit % 8)}/100"));
    }
}

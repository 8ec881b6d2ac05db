/*
 * Supplies the fixed opponents of the arena leaderboard and draws them. The entries sit in three
 * static fields whose places join without a gap: 1 to 11 in Top, 12 to 14 in Neighbours and 15 for
 * the player. Points fall with every place across all three, so an edited or added entry has to
 * keep both sequences. Face and SquadRow build new UI elements from one entry's data and hold no
 * state.
 */
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>An invented member of the arena's leaderboard. The picture is a loot name or a unit id.</summary>
internal sealed record Rival(int Place, string Name, Artwork Picture, Plate Color, int Level, int Points, string Power,
    int DailyReward, params (string Unit, int Rarity, int Level)[] Squad)
{
    /// <summary>
    /// 486 points put the player just below place 14, which has 489. The trailing tuples fill
    /// Squad. A unit has the same rarity in every squad here, so Titan is 5 throughout.
    /// </summary>
    public static readonly Rival Player = new(15, "CaptainMaple", Artwork.Unit("Titan"), Blue, 12, 486, "4.2K", 40,
        ("Titan", 5, 6), ("Comet", 4, 5), ("Breaker", 2, 9), ("Conductor", 3, 7));

    /// <summary>
    /// Ordered by place. Place 4 passes the plain text "Crown", which converts to an Artwork as a
    /// loot name; the other pictures are made from unit ids.
    /// </summary>
    public static readonly Rival[] Top =
    [
        new(1, "IronWaltz", Artwork.Unit("Phoenix"), Red, 31, 1284, "9.6K", 300,
            ("Bastion", 4, 14), ("Phoenix", 5, 12), ("Leviathan", 5, 10), ("Aurora", 5, 9)),
        new(2, "MossyTread", Artwork.Unit("Leviathan"), Teal, 28, 1201, "9.1K", 250,
            ("Titan", 5, 11), ("Comet", 4, 13), ("Maelstrom", 4, 12), ("Oracle", 4, 11)),
        new(3, "Quickfuse", Artwork.Unit("Volcano"), Orange, 29, 1178, "8.8K", 200,
            ("Volcano", 3, 15), ("Tempest", 3, 15), ("Glacier", 3, 14), ("Conductor", 3, 13)),
        new(4, "RidgeRaccoon", "Crown", Violet, 24, 1020, "7.9K", 150,
            ("Anvil", 2, 16), ("Comet", 4, 9), ("Breaker", 2, 15), ("Prism", 2, 14)),
        new(5, "GentleGiant", Artwork.Unit("Stomper"), Pink, 26, 987, "7.4K", 150,
            ("Bastion", 4, 8), ("Swift", 2, 15), ("Glacier", 3, 11), ("Beacon", 1, 17)),
        new(6, "SaltySignal", Artwork.Unit("Anvil"), Green, 22, 941, "7.1K", 100,
            ("Titan", 5, 7), ("Dragonfly", 1, 18), ("Otter", 1, 17), ("Oracle", 4, 8)),
        new(7, "NightFerry", Artwork.Unit("Glacier"), Lagoon, 23, 902, "6.8K", 100,
            ("Volcano", 3, 10), ("Tempest", 3, 10), ("Maelstrom", 4, 8), ("Prism", 2, 12)),
        new(8, "TinPelican", Artwork.Unit("Swift"), Purple, 20, 866, "6.5K", 100,
            ("Badger", 1, 17), ("Swift", 2, 13), ("Breaker", 2, 13), ("Aurora", 5, 5)),
        new(9, "OakAndOil", Artwork.Unit("Badger"), Orange, 21, 835, "6.2K", 100,
            ("Anvil", 2, 13), ("Phoenix", 5, 5), ("Glacier", 3, 9), ("Conductor", 3, 9)),
        new(10, "PolarPostman", Artwork.Unit("Otter"), Teal, 19, 801, "5.9K", 60,
            ("Titan", 5, 5), ("Dragonfly", 1, 15), ("Otter", 1, 15), ("Prism", 2, 10)),
        new(11, "VelvetVolt", Artwork.Unit("Conductor"), Violet, 18, 742, "5.5K", 60,
            ("Volcano", 3, 7), ("Comet", 4, 6), ("Maelstrom", 4, 5), ("Conductor", 3, 8)),
    ];

    /// <summary>Near the player.</summary>
    public static readonly Rival[] Neighbours =
    [
        new(12, "TeaAndTreads", Artwork.Unit("Badger"), Orange, 14, 522, "4.1K", 60,
            ("Anvil", 2, 8), ("Dragonfly", 1, 11), ("Glacier", 3, 5), ("Beacon", 1, 10)),
        new(13, "LuckyLagoon", Artwork.Unit("Breaker"), Lagoon, 13, 515, "3.9K", 40,
            ("Volcano", 3, 5), ("Swift", 2, 8), ("Breaker", 2, 8), ("Buffer", 0, 12)),
        new(14, "FoggyFalcon", Artwork.Unit("Dragonfly"), Pink, 11, 489, "3.6K", 40,
            ("Badger", 1, 10), ("Comet", 4, 3), ("Otter", 1, 9), ("Prism", 2, 7)),
    ];

    /// <summary>
    /// The caption is the level of the entry itself, not that of a squad unit.
    /// </summary>
    public Image Face(float size) => Portrait(Color, Picture, size, $"{Level}");

    /// <summary>
    /// The width fits four tiles and the three gaps of 10 between them: tiles of 100 give 430.
    /// Squad takes any number of units but the box doesn't grow with it, which is why every entry
    /// lists four. Rarity is an index into Rarities and starts at 0, as for Buffer.
    /// </summary>
    public Row SquadRow(float tileSize) => new Row { Spacing = 10 }.At(Box(tileSize * 4 + 30, tileSize)).Has(
        [.. Squad.Select(unit => UnitTile(Rarities[unit.Rarity], Artwork.Unit(unit.Unit), $"{unit.Level}", tileSize))]);
}

/*
 * Holds the table of UI picture models and most of the methods that draw them. A caller looks a
 * name up in Recipes, runs Build on its own MeshBuilder and views the result from the given yaw
 * and pitch; the drawing methods return nothing and only add shapes. Large pictures are put
 * together from smaller ones: Hoard calls Heap, FullChest, Sack and Crown, and Heap in turn places
 * Coin or Gem. The flat helpers build on the ground, so Upright or AlongZ must turn them to the
 * viewer. The shared state is the fixed colours and the table.
 */
namespace Skirmish.Templates.Models;

/// <summary>
/// Models of currencies, chests and symbols for UI pictures. The colours are saturated because the portrait light washes them
/// out.
/// </summary>
internal static partial class PictureModels
{
    /// <summary>
    /// Channels may go above 1, as the red of 1.12 in gold does. Shades are made from these with
    /// MultiplyRgb instead of being listed again.
    /// </summary>
    private static readonly Color
        gold = new(1.12f, 0.58f, 0.12f), deepGold = new(0.92f, 0.44f, 0.07f), paleGold = new(1.35f, 0.8f, 0.27f),
        silver = Color.Hex("#8EA4CC"), dark = Color.Hex("#232844"), white = new(1.15f, 1.15f, 1.2f),
        blue = Color.Hex("#1560E0"), violet = Color.Hex("#6A24D0"), red = Color.Hex("#D81E2A"), green = Color.Hex("#489E30"),
        wood = Color.Hex("#8A4A22"), cloth = Color.Hex("#B07440");

    /// <summary>
    /// Gem reads indices 0 to 4, so a palette needs at least five colours. Index 4 is the lightest,
    /// and other models also pick single shades from ice.
    /// </summary>
    private static readonly Color[]
        ice = [new(0.1f, 0.62f, 1.2f), new(0.42f, 0.95f, 1.4f), new(0.04f, 0.44f, 1.05f),
            new(0.2f, 0.78f, 1.3f), new(0.72f, 1.2f, 1.5f)],
        ruby = [new(1.1f, 0.1f, 0.3f), new(1.3f, 0.35f, 0.5f), new(0.8f, 0.05f, 0.2f),
            new(1.2f, 0.2f, 0.4f), new(1.4f, 0.6f, 0.7f)];

    /// <summary>The mesh builder and the view angles, in degrees, of each model.</summary>
    public static readonly IReadOnlyDictionary<string, (Action<MeshBuilder> Build, float Yaw, float Pitch)> Recipes =
        new Dictionary<string, (Action<MeshBuilder>, float, float)>
        {
            // Coin and Star lie flat, so they are turned upright here, while models that do it
            // themselves are passed directly. Entries are set by index, so a repeated name would
            // silently replace the earlier entry and not throw.
            ["Coin"] = (at => Coin(Upright(at)), -20, 10),
            ["Coins1"] = (CoinStacks, 0, 24),
            ["Coins2"] = (at => Sack(at, cloth, isGold: true), 0, 22),
            ["Coins3"] = (at => FullChest(at, wood, gold, isGold: true), -20, 22),
            ["CoinCart"] = (at => Cart(at, isGold: true), -24, 20),
            ["CoinHoard"] = (at => Hoard(at, wood, cloth, isGold: true), 0, 20),
            ["Diamond"] = (at => Gem(at, ice), 0, 14),
            ["Diamonds1"] = (GemCluster, 0, 18),
            ["Diamonds2"] = (at => Sack(at, violet, isGold: false), 0, 22),
            ["Diamonds3"] = (at => FullChest(at, red.MultiplyRgb(0.85f), gold, isGold: false), -20, 22),
            ["DiamondBarrel"] = (DiamondBarrel, 0, 22),
            ["DiamondCart"] = (at => Cart(at, isGold: false), -24, 20),
            ["DiamondHoard"] = (at => Hoard(at, red.MultiplyRgb(0.85f), violet, isGold: false), 0, 20),
            ["WoodChest"] = (at => Chest(at, wood, silver.MultiplyRgb(0.8f), null), -24, 18),
            ["RareChest"] = (at => Chest(at, blue, silver, ice), -24, 18),
            ["EpicChest"] = (at => Chest(at, violet, gold, ruby), -24, 18),
            ["EmptyChest"] = (at => Chest(at, wood, silver.MultiplyRgb(0.8f), null, isOpen: true), -24, 18),
            ["OpenWoodChest"] = (at => OpenChest(at, wood, silver.MultiplyRgb(0.8f), null), -16, 20),
            ["OpenRareChest"] = (at => OpenChest(at, blue, silver, ice), -16, 20),
            ["OpenEpicChest"] = (at => OpenChest(at, violet, gold, ruby), -16, 20),
            ["RareKey"] = (at => Key(at, silver, ice), -14, 10),
            ["EpicKey"] = (at => Key(at, gold, ruby), -14, 10),
            ["Token"] = (Token, -18, 10),
            ["Spark"] = (Spark, -8, 6),
            ["Sparks2"] = (at => SparkCluster(at, 3), -8, 6),
            ["Sparks3"] = (at => SparkCluster(at, 7), -8, 6),
            ["Star"] = (at => Star(Upright(at), 5, 1, 0.52f, gold), -8, 6),
            ["Experience"] = (at => Star(Upright(at), 5, 1, 0.56f, new Color(0.1f, 0.62f, 1.2f)), -8, 6),
            ["Medal"] = (Medal, -14, 8),
            ["QuestPoint"] = (QuestPoint, -14, 8),
            ["PassPoint"] = (PassPoint, -14, 8),
            ["Trophy"] = (Trophy, 0, 10),
            ["Crown"] = (Crown, 0, 14),
            ["Gift"] = (at => Gift(at, red), -28, 20),
            ["BlueGift"] = (at => Gift(at, blue), -28, 20),
            ["Vault"] = (Vault, -20, 14),
            ["Swords"] = (Swords, 0, 6),
            ["Lock"] = (Lock, -14, 8),
            ["Computer"] = (Computer, -22, 10),
            ["Cloud"] = (Cloud, -10, 8),
            ["Gamepad"] = (Gamepad, -10, 48),
            ["Letter"] = (Letter, -16, 12),
            ["Clock"] = (Clock, -14, 8),
            ["Ad"] = (Ad, -14, 8),
            ["Check"] = (at => Cutout(at, green, 0.3,
                (-1, 0.05), (-0.6, 0.45), (-0.25, 0.08), (0.62, 0.98), (1.02, 0.58), (-0.25, -0.72)), -12, 8),
            ["Up"] = (at => Cutout(at, green, 0.3,
                (0, 1), (0.9, 0), (0.42, 0), (0.42, -0.8), (-0.42, -0.8), (-0.42, 0), (-0.9, 0)), -12, 8),
            ["Power"] = (at => Cutout(at, gold, 0.3,
                (-0.2, 1), (0.55, 1), (0.2, 0.28), (0.7, 0.28), (-0.35, -1.1), (-0.1, -0.18), (-0.62, -0.18)), -14, 8),
            ["Meteor"] = (Meteor, 0, 8),
            ["Rockets"] = (Rockets, 0, 8),
            ["Frost"] = (Frost, -14, 8),
            ["Shield"] = (Shield, -16, 8),
            ["Repair"] = (Repair, -14, 8),
            ["Bomb"] = (Bomb, -14, 8),
            ["Stun"] = (Stun, -8, 6),
            ["Boost"] = (at => Chevrons(at, green, 0), -14, 8),
            ["Dodge"] = (at => Chevrons(at, ice[1], 90), -14, 8),
            ["Heart"] = (at => Cutout(at, red, 0.34,
                (0, -1), (1, 0.05), (1.02, 0.55), (0.72, 0.88), (0.32, 0.84), (0, 0.5), (-0.32, 0.84), (-0.72, 0.88),
                (-1.02, 0.55), (-1, 0.05)), -14, 8),
            ["Weaken"] = (at => Cutout(at, violet, 0.3,
                (0, -1), (0.9, 0), (0.42, 0), (0.42, 0.8), (-0.42, 0.8), (-0.42, 0), (-0.9, 0)), -12, 8),
        };

    /// <summary>A hexagonal pedestal for unit pictures.</summary>
    public static Mesh Stand()
    {
        // The lower slab spans -0.09 to -0.03 and the upper one -0.04 to 0. They overlap by 0.01,
        // and the top lies at height 0, where a unit's own ground is.
        var stand = new MeshBuilder();
        stand.At(0, -0.09, 0).Prism(6, 0.4, 0.06, deepGold, bevel: 0.01, top: gold);
        stand.At(0, -0.04, 0).Prism(6, 0.37, 0.04, Color.Hex("#2C3560"), bevel: 0.012, top: Color.Hex("#46548C"));
        return stand.Build("Stand");
    }

    // Rotates a shape that is built flat on the ground to face the camera, with its first corner up.
    private static MeshBuilder Upright(MeshBuilder at) => at.AlongZ().Rotated(180);

    /// <summary>
    /// Corners are given as seen in the picture, x to the right and y up. The y is negated because
    /// the ground's second axis points down once AlongZ has turned it, and the winding is then put
    /// in order, so corners may run either way round. The bevel follows the depth: 0.3 gives 0.084.
    /// </summary>
    private static void Cutout(MeshBuilder at, Color color, double depth, params (double X, double Y)[] corners) =>
        at.AlongZ()
            .Extrude(Footprint.WithStandardWinding([.. corners.Select(corner => new Vector2((float)corner.X, (float)-corner.Y))]),
            depth, color, bevel: depth * 0.28);

    private static void Star(MeshBuilder at, int points, float outer, float inner, Color color)
    {
        // A star of 5 points is a polygon of 10 corners on a unit circle, moved out to outer at
        // even indices and in to inner at odd ones. The first corner is thus always a point.
        Vector2[] outline = [.. Footprint.Polygon(points * 2, 1).Select((corner, i) => corner * (i % 2 == 0 ? outer : inner))];
        at.Extrude(outline, outer * 0.14, color.MultiplyRgb(0.8f));
        // The upper part narrows to nothing at the centre, which gives the facets. The peak is at
        // 0.44 of the outer radius: 0.14 for the darker base and 0.3 for this.
        at.At(0, outer * 0.14, 0).Extrude(outline, outer * 0.3, color, taper: 0);
    }

    /// <summary>
    /// Thickness is half the width of the band: radius 0.36 with thickness 0.1 covers 0.26 to 0.46.
    /// The band also reaches that far below and above the builder, and the profile ends on its
    /// first point to close the loop.
    /// </summary>
    private static void Ring(MeshBuilder at, double radius, double thickness, Color color, int sides = 16) =>
        at.Lathe(sides, color,
        (radius - thickness / 2, -thickness), (radius + thickness / 2, -thickness), (radius + thickness, 0),
            (radius + thickness / 2, thickness),
        (radius - thickness / 2, thickness), (radius - thickness, 0), (radius - thickness / 2, -thickness));

    /// <summary>
    /// A coin lies flat, with radius 1 and a rim 0.3 high; Stack and the other callers rely on
    /// these sizes.
    /// </summary>
    private static void Coin(MeshBuilder at)
    {
        at.Lathe(20, deepGold, (0.93, 0), (1, 0.06), (1, 0.22));
        at.Lathe(20, paleGold, (1, 0.22), (0.93, 0.3), (0.8, 0.3), (0.73, 0.22), (1, 0.22));
        // The face is at 0.23, below the rim, and its radius of 0.76 runs a little under the rim's
        // inner edge at 0.73, so no gap opens.
        at.Prism(20, 0.76, 0.23, new Color(1.05f, 0.49f, 0.07f));
        Star(at.At(0, 0.2, 0), 5, 0.58f, 0.3f, paleGold);
    }

    private static void Stack(MeshBuilder at, int count)
    {
        // The step of 0.31 is just over a coin's height of 0.3. Sine and cosine shift each coin by
        // at most 0.07 and 0.05, so a stack looks uneven but comes out the same every time; coin
        // 1, for example, moves by about 0.047 and -0.006. A count of 0 draws nothing.
        for (var i = 0; i < count; i++) Coin(at.At(Math.Sin(i * 2.4) * 0.07, i * 0.31, Math.Cos(i * 1.7) * 0.05).Rotated(180));
    }

    /// <summary>
    /// The gem has radius 1 at height 0, a flat top at 0.44 and a tip at -1.15. Callers need the
    /// tip's depth to place it.
    /// </summary>
    private static void Gem(MeshBuilder at, Color[] facets)
    {
        // Each eighth of the turn adds four triangles: two on the slope, one on the top and one
        // down to the tip. Their corners run counter-clockwise seen from outside, so a new facet
        // must keep that order.
        for (var i = 0; i < 8; i++)
        {
            // The index is (i % 2) * 3, so the colours alternate between 0 and 3.
            at.Triangle(Corner(i, 1, 0), Corner(i + 1, 1, 0), Corner(i + 0.5f, 0.6f, 0.44f), facets[i % 2 * 3]);
            // Steps 3 and 7 get the lightest shade, as two glints on opposite sides; the others
            // get shade 1.
            at.Triangle(Corner(i + 0.5f, 0.6f, 0.44f), Corner(i + 1, 1, 0), Corner(i + 1.5f, 0.6f, 0.44f),
                facets[i % 4 == 3 ? 4 : 1]);
            at.Triangle(new Vector3(0, 0.44f, 0), Corner(i + 0.5f, 0.6f, 0.44f), Corner(i + 1.5f, 0.6f, 0.44f),
                facets[4].MultiplyRgb(0.85f));
            // Neighbours differ in shade, as the steps go through 3, 2, 0, 1 and repeat, so the
            // edges stay visible without any texture.
            at.Triangle(new Vector3(0, -1.15f, 0), Corner(i + 1, 1, 0), Corner(i, 1, 0),
                facets[(i % 4) switch { 0 => 3, 1 => 2, 2 => 0, _ => 1 }]);
        }

        // A step is an eighth of a turn, counted from the front, and halves are allowed. Step 8
        // falls on step 0 again, which closes the gem when i is 7.
        static Vector3 Corner(float step, float radius, float height) =>
            new(MathF.Sin(step * MathF.Tau / 8) * radius, height, MathF.Cos(step * MathF.Tau / 8) * radius);
    }

    private static void CoinStacks(MeshBuilder at)
    {
        Stack(at.At(-0.2, 0, -1.1), 7);
        Stack(at.At(-1.55, 0, 0.3), 4);
        Stack(at.At(1.6, 0, -0.3), 3);
        // The standing coin has radius 1.1 and leans by 18 degrees, so its lowest point is near 1
        // - 1.1 * 0.95 = -0.05, about on the ground.
        Coin(Upright(at.At(0.4, 1, 1.1).Rotated(-12, -18).Scaled(1.1)));
    }

    private static void GemCluster(MeshBuilder at)
    {
        Gem(at.At(-1, 0.2, 1.2).Rotated(0, 0, 22).Scaled(0.62), ice);
        Gem(at.At(1, 0.3, 1.2).Rotated(0, 0, -22).Scaled(0.7), ice);
        Gem(at.At(0, 0.85, 0).Scaled(1.1), ice);
    }

    // Distributes the pieces over a dome along a golden-angle spiral.
    private static void Heap(MeshBuilder at, double width, double depth, double height, double size, int count, bool isGold)
    {
        // The stretch applies to this dome alone. The pieces below use width and depth in their
        // positions instead, so they keep their round shape.
        at.Scaled(width, 1, depth).Dome(1, height, isGold ? deepGold : ice[0].MultiplyRgb(0.8f));
        for (var i = 0; i < count; i++)
        {
            // The square root spreads the pieces evenly by area. Of 10 pieces the first is at 0.16
            // and the last at 0.87; the factor 0.9 keeps the distance below 1, so the square root
            // in the next step never gets a negative number.
            var (distance, (sin, cos)) = (Math.Sqrt((i + 0.3) / count) * 0.9, Math.SinCos(i * 2.39996));
            // The height follows the dome's curve plus a quarter of the piece's size. The tilt
            // grows with the distance, so pieces lean with the slope, and i * 37 % 22 adds 0 to 21
            // degrees of variety that is the same on each run.
            var piece = at.At(sin * distance * width, height * Math.Sqrt(1 - distance * distance) + size * 0.25,
                cos * distance * depth)
                .Rotated(0, cos * distance * 30 + 24 + i * 37 % 22, -sin * distance * 42).Scaled(size);
            // Coins are only spun, by 31 degrees more each time. Gems are lifted by 0.6 of their
            // size, since their tip reaches down, and tipped to show the top; their roll runs from
            // -25 to 24, for example 53 % 50 - 25 = -22 for i = 1.
            if (isGold) Coin(piece.Rotated(180 + i * 31));
            else Gem(piece.At(0, 0.6, 0).Rotated(0, -48, i * 53 % 50 - 25), ice);
        }
    }

    /// <summary>
    /// Width is the distance from the middle to either side, and size scales both the pieces and
    /// the gaps between them. The middle stays mostly free for the container behind.
    /// </summary>
    private static void LoosePieces(MeshBuilder at, double width, double size, bool isGold)
    {
        if (isGold)
        {
            Stack(at.At(-width, 0, -size).Scaled(size), 5);
            Stack(at.At(-width + size * 1.3, 0, size * 0.7).Scaled(size), 2);
            Stack(at.At(width, 0, -size * 1.5).Scaled(size), 4);
            // The coin's centre is raised by about its own radius, so that it stands on the ground
            // and leans back.
            Coin(Upright(at.At(width - size * 0.9, size, size * 0.4).Rotated(-8, -18).Scaled(size * 1.1)));
            return;
        }
        Gem(at.At(-width + size * 0.4, size, 0).Rotated(0, 0, 22).Scaled(size * 1.1), ice);
        Gem(at.At(width - size * 0.3, size * 1.1, 0).Rotated(0, 0, -18).Scaled(size * 1.3), ice);
        Gem(at.At(width - size * 2.1, size * 0.7, size).Rotated(0, 0, 14).Scaled(size * 0.75), ice);
    }

    private static void Sack(MeshBuilder at, Color color, bool isGold)
    {
        // The profile narrows to 0.62 at the neck and widens again to 0.86, and the small jitter
        // makes it look like cloth.
        at.Jittered(0.025).Lathe(12, color,
            (0.55, 0), (0.9, 0.15), (1, 0.5), (0.88, 0.85), (0.62, 1.1), (0.8, 1.3), (0.86, 1.42), (0.66, 1.36));
        // The cord is chosen to stand out from the contents: red with gold coins, gold with
        // diamonds.
        Ring(at.At(0, 1.08, 0), 0.68, 0.07, isGold ? red : gold, 12);
        // The heap is 0.62 wide, within the mouth's radius of 0.66, and starts at the height where
        // the profile ends.
        Heap(at.At(0, 1.36, 0), 0.62, 0.6, 0.3, isGold ? 0.3 : 0.36, isGold ? 10 : 5, isGold);
        LoosePieces(at.At(0, 0, 0.85), 1.1, 0.36, isGold);
    }

    private static void FullChest(MeshBuilder at, Color body, Color trim, bool isGold)
    {
        // Only the chest is stretched. The heap is built on the plain builder, or its coins would
        // become ovals.
        Chest(at.Scaled(1.25, 0.95, 1), body, trim, null, isOpen: true);
        Heap(at.At(0, 0.5, 0.04), 0.58, 0.3, 0.26, isGold ? 0.16 : 0.19, isGold ? 22 : 14, isGold);
        // The turn of 20 undoes the view yaw of -20 in Recipes, so the loose pieces lie straight
        // across the picture. Cart and OpenChest do the same with 24 and 16.
        LoosePieces(at.Rotated(20).At(0.02, 0, 0.42), 0.92, 0.21, isGold);
    }

    private static void DiamondBarrel(MeshBuilder at)
    {
        at.Lathe(12, wood, (0.8, 0), (0.96, 0.35), (1, 0.7), (0.96, 1.05), (0.86, 1.36), (0.76, 1.36));
        // Each radius is close to that of the barrel at the same height, so half of the hoop's
        // thickness stands out from the wood.
        foreach (var (y, radius) in ((double, double)[])[(0.3, 0.93), (0.95, 0.96), (1.34, 0.84)])
            Ring(at.At(0, y, 0), radius, 0.07, gold, 12);
        Heap(at.At(0, 1.32, 0), 0.8, 0.75, 0.4, 0.36, 10, isGold: false);
        LoosePieces(at.At(0, 0, 0.9), 1.4, 0.38, isGold: false);
    }

    private static void Cart(MeshBuilder at, bool isGold)
    {
        // The quarter turn puts the sloping sides at the two ends of the cart: 0.62 from the
        // middle at the bottom, 0.78 at the top.
        at.At(0, 0.2, 0).Rotated(90).ExtrudeProfile(0.84, isGold ? red : violet, 0.02,
            (0.62, 0), (-0.62, 0), (-0.78, 0.56), (0.78, 0.56));
        at.At(0, 0.72, 0).Box(1.68, 0.11, 0.96, gold, bevel: 0.03);
        at.Mirrored().At(0.4, 0.2, 0).Box(0.1, 0.54, 0.88, gold, bevel: 0.02);
        // Tyre, disc and hub get narrower but deeper, 0.08, 0.1 and 0.14, so each shows in front
        // of the one before.
        at.Mirrored().At(0.4, 0.2, -0.52).Repeated(2, 0, 0, 0.96).AlongZ()
            .Cylinder(0.23, 0.08, dark).Cylinder(0.15, 0.1, silver).Cylinder(0.06, 0.14, gold);
        Heap(at.At(0, 0.8, 0), 0.76, 0.42, 0.42, isGold ? 0.17 : 0.2, isGold ? 40 : 24, isGold);
        LoosePieces(at.Rotated(24).At(0, 0, 0.5), 1.12, 0.2, isGold);
    }

    private static void Hoard(MeshBuilder at, Color chest, Color sack, bool isGold)
    {
        // The big heap stands behind, and the chest and the sack, each with its own small heap and
        // loose pieces, stand before it.
        Heap(at.At(0, 0, -0.9), 1.4, 0.7, 1.5, isGold ? 0.2 : 0.25, isGold ? 120 : 70, isGold);
        FullChest(at.At(0.55, 0, 0.2).Rotated(-14).Scaled(0.85), chest, gold, isGold);
        Sack(at.At(-0.85, 0, 0.3).Scaled(0.48), sack, isGold);
        // The crown is placed just above the top of the heap, which is 1.5 high, so change both
        // heights together.
        Crown(at.At(-0.1, 1.56, -0.7).Rotated(0, 0, 12).Scaled(0.36));
    }

    private static void SparkCluster(MeshBuilder at, int count)
    {
        // The main spark is drawn for any count, so 1 or less still gives one.
        Spark(at);
        for (var i = 1; i < count; i++)
        {
            var side = i % 2 == 0 ? 1 : -1;
            // Whole-number division pairs the sparks: 1 and 2 are row 0, 3 and 4 row 1, 5 and 6
            // row 2. Odd ones go left and even ones right. A count of 3 thus adds one pair low
            // down, and 7 adds three pairs, with scales of 0.6, 0.51 and 0.42.
            var row = (i - 1) / 2;
            Spark(at.At(side * (row == 2 ? 1.5 : 0.95), row switch { 0 => -0.55, 1 => 0.7, _ => 0.1 }, -0.3 * row + 0.2)
                .Rotated(0, 0, side * 14).Scaled(0.6 - row * 0.09));
        }
    }

    /// <summary>
    /// Like FullChest, but it keeps the jewel on the clasp, has smaller coins and always holds
    /// gold, with two gems on top.
    /// </summary>
    private static void OpenChest(MeshBuilder at, Color body, Color trim, Color[]? jewelFacets)
    {
        Chest(at.Scaled(1.15, 1, 1), body, trim, jewelFacets, isOpen: true);
        Heap(at.At(0, 0.52, 0.02), 0.53, 0.3, 0.16, 0.11, 32, isGold: true);
        Gem(at.At(-0.28, 0.78, 0.24).Rotated(0, -10, 22).Scaled(0.12), ice);
        Gem(at.At(0.24, 0.84, 0.2).Rotated(10, -10, -18).Scaled(0.15), ice);
        LoosePieces(at.Rotated(16).At(0.02, 0, 0.42), 0.8, 0.13, isGold: true);
    }

    private static void Chest(MeshBuilder at, Color body, Color trim, Color[]? jewelFacets, bool isOpen = false)
    {
        // Three planks, each lighter than the one below, with factors 0.86, 0.93 and 1, end at
        // 0.49 under the upper trim.
        for (var i = 0; i < 3; i++)
            at.At(0, 0.04 + i * 0.15, 0).Box(0.98, 0.15, 0.68, body.MultiplyRgb(0.86f + i * 0.07f), bevel: 0.018);
        at.Box(1.06, 0.1, 0.76, trim, bevel: 0.025);
        at.At(0, 0.45, 0).Box(1.07, 0.1, 0.77, trim, bevel: 0.025);
        // A nearly black plate just above the trim passes for the hollow inside when the lid is
        // open.
        at.At(0, 0.5, 0).Box(0.9, 0.055, 0.6, body.MultiplyRgb(0.3f));
        var posts = at.Mirrored().At(0.455, 0, 0).Repeated(2, 0, 0, 0.61);
        posts.Box(0.14, 0.5, 0.14, trim.MultiplyRgb(0.92f), bevel: 0.02);
        at.Mirrored().At(0.455, 0.28, 0.37).Repeated(2, 0, 0.18, 0).AlongZ().Dome(0.03, 0.03, trim.MultiplyRgb(1.25f), 8, 2);
        Ring(at.Mirrored().At(0.52, 0.27, 0).Rotated(0, 0, 90), 0.09, 0.022, trim, 10);

        // The builder goes to the back edge, turns and shortens there, and then steps forward
        // again, so the lid swings on its hinge. In another order it would leave the chest.
        // Closed, the steps cancel out and leave only the height of 0.56.
        var lid = at.At(0, 0.56, -0.37).Rotated(0, isOpen ? -104 : 0).Scaled(1, 1, isOpen ? 0.72 : 1).At(0, 0, 0.37);
        lid.ExtrudeProfile(0.98, body, 0.015, Arch(0.345, 0.34));
        lid.Mirrored().At(0.445, 0, 0).ExtrudeProfile(0.17, trim, 0.02, Arch(0.385, 0.385));
        lid.Mirrored().At(0.53, 0.09, 0).ExtrudeProfile(0.012, body.MultiplyRgb(0.9f), 0, Arch(0.26, 0.2));
        lid.At(0, -0.003, 0).Box(1.07, 0.085, 0.78, trim, bevel: 0.02);
        // This plate and the slats below it reach slightly lower than the trim, so they become the
        // lid's lining once it is open.
        lid.At(0, -0.006, 0).Box(0.9, 0.02, 0.6, body.MultiplyRgb(0.4f));
        lid.At(0, -0.014, 0).Repeated(3, 0, 0, 0.195).Box(0.87, 0.02, 0.175, body.MultiplyRgb(0.72f));
        if (jewelFacets != null) lid.ExtrudeProfile(0.15, trim, 0.02, Arch(0.37, 0.37));

        // With the lid up, the clasp drops to 0.36, so its radius of 0.19 ends at 0.55, level with
        // the upper trim, and does not stick out above the open chest.
        var clasp = at.At(0, isOpen ? 0.36 : 0.5, 0.37).AlongZ();
        clasp.Prism(6, 0.19, 0.07, trim.MultiplyRgb(1.1f), bevel: 0.025);
        if (jewelFacets != null) Gem(clasp.At(0, 0.075, 0).Scaled(0.115), jewelFacets);
        else
        {
            // Without a jewel the clasp gets a keyhole. Local z points down here, so the round
            // part at -0.03 is above the slot at 0.04; both are 0.078 deep and just pass the
            // clasp's 0.07.
            clasp.At(0, 0, -0.03).Cylinder(0.048, 0.078, dark);
            clasp.At(0, 0, 0.04).Box(0.04, 0.078, 0.1, dark);
        }

        // Eight points on half an ellipse. Dividing by 7 puts the first at (half, 0) and the last
        // at (-half, 0), so both ends of the lid rest on its base.
        static (double, double)[] Arch(double half, double height) =>
            [.. Enumerable.Range(0, 8).Select(i => (Math.Cos(i * Math.PI / 7) * half, Math.Sin(i * Math.PI / 7) * height))];
    }

    private static void Key(MeshBuilder at, Color metal, Color[] jewelFacets)
    {
        var key = at.Rotated(0, 0, -42);
        Ring(key.At(0, 0.62, 0).AlongZ(), 0.4, 0.14, metal, 8);
        Gem(key.At(0, 0.62, 0).AlongZ().Scaled(0.3), jewelFacets);
        // The shaft ends at 0.2, inside the ring's band, which begins at about 0.08, so the two
        // parts join.
        key.At(0, -1.05, 0).Prism(8, 0.13, 1.25, metal, bevel: 0.03);
        key.At(0, -0.06, 0).Prism(8, 0.22, 0.14, metal.MultiplyRgb(1.1f), bevel: 0.04);
        key.At(0.26, -0.82, 0).Repeated(2, 0, 0.32, 0).Box(0.42, 0.2, 0.16, metal, bevel: 0.04);
    }

    private static void Token(MeshBuilder at)
    {
        at.AlongZ().Prism(6, 1, 0.26, silver, bevel: 0.09);
        // The inner plate is 0.03 deeper than the silver one, which leaves the silver as a rim.
        at.AlongZ().Prism(6, 0.76, 0.29, new Color(0.03f, 0.52f, 0.48f), bevel: 0.02);
        foreach (var y in (double[])[0.2, -0.22])
            Cutout(at.At(0, y, 0.26), white, 0.12,
                (0, 0.32), (0.44, 0.02), (0.44, -0.24), (0, 0.04), (-0.44, -0.24), (-0.44, 0.02));
    }

    private static void Spark(MeshBuilder at)
    {
        // The back star is turned by 45 degrees, so its four points show between those of the star
        // in front.
        Star(Upright(at.At(0, 0, -0.2)).Rotated(45), 4, 0.78f, 0.36f, new Color(0.6f, 0.16f, 1.05f));
        Star(Upright(at), 4, 1.1f, 0.38f, new Color(1.2f, 0.3f, 0.9f));
        Star(Upright(at.At(0, 0, 0.4)), 4, 0.46f, 0.16f, new Color(1.6f, 1.1f, 1.5f));
    }

    private static void Medal(MeshBuilder at)
    {
        // The ribbon ends at -0.05, behind the disc that starts at 0, so the disc hides where the
        // two tails meet.
        Cutout(at.Mirrored().At(0, 0, -0.15), red, 0.1, (0.02, -0.3), (0.56, -0.1), (0.92, -1.12), (0.54, -1), (0.34, -1.34));
        Upright(at).Prism(8, 0.86, 0.22, gold, bevel: 0.08);
        Upright(at).Prism(16, 0.6, 0.25, green.MultiplyRgb(0.8f), bevel: 0.02);
        Star(Upright(at.At(0, 0, 0.22)), 5, 0.5f, 0.25f, white);
    }

    // A scroll with three lines of writing.
    private static void QuestPoint(MeshBuilder at)
    {
        var paper = new Color(1.2f, 0.95f, 0.62f);
        at.At(0, -0.85, 0).Box(1.3, 1.7, 0.1, paper);
        foreach (var y in (double[])[-0.9, 0.9])
        {
            // After the quarter turn the roll's length runs across the picture. Each cylinder
            // therefore starts at minus half its length, and the rod, longer by 0.22 at each end,
            // forms the knobs.
            var roll = at.At(0, y, 0.08).Rotated(0, 0, 90);
            roll.At(0, -0.76, 0).Cylinder(0.24, 1.52, paper.MultiplyRgb(0.85f));
            roll.At(0, -0.98, 0).Cylinder(0.13, 1.96, blue);
        }
        foreach (var y in (double[])[-0.42, -0.06, 0.3]) at.At(0, y, 0.05).Box(0.86, 0.16, 0.06, blue);
    }

    // A ticket with a notch on either side.
    private static void PassPoint(MeshBuilder at)
    {
        // Everything is built on the tilted builder, so the star keeps its place on the ticket.
        var ticket = at.Rotated(0, 0, 16);
        Cutout(ticket, violet, 0.22,
            (-1.1, 0.66), (1.1, 0.66), (1.1, 0.24), (0.88, 0), (1.1, -0.24), (1.1, -0.66),
            (-1.1, -0.66), (-1.1, -0.24), (-0.88, 0), (-1.1, 0.24));
        Star(Upright(ticket.At(0, 0, 0.2)), 5, 0.5f, 0.25f, paleGold);
    }

    private static void Trophy(MeshBuilder at)
    {
        at.Box(1.3, 0.3, 0.9, blue.MultiplyRgb(0.7f), bevel: 0.05);
        at.At(0, 0.07, 0.45).Box(0.7, 0.15, 0.03, paleGold, bevel: 0.01);
        at.Lathe(16, gold,
            (0.52, 0.3), (0.5, 0.4), (0.22, 0.52), (0.14, 0.7), (0.27, 0.78), (0.16, 0.88), (0.46, 1.04),
            (0.72, 1.36), (0.84, 1.8), (0.86, 2.2));
        // The lip is a closed loop around the cup's edge, and the dark disc at 2.2 inside it makes
        // the cup look deep.
        at.Lathe(16, paleGold, (0.86, 2.14), (0.96, 2.18), (0.96, 2.3), (0.84, 2.34), (0.78, 2.22), (0.86, 2.14));
        at.At(0, 2.2, 0).Prism(16, 0.8, 0.02, deepGold.MultiplyRgb(0.55f));
        Ring(at.Mirrored().At(0.95, 1.68, 0).AlongZ().Scaled(0.9, 1, 1.1), 0.38, 0.085, gold, 12);
        var shield = Upright(at.At(0, 1.64, 0.76).Rotated(0, 12));
        shield.Prism(6, 0.47, 0.1, paleGold, bevel: 0.03).Prism(6, 0.39, 0.12, blue);
        Star(shield.At(0, 0.1, 0), 5, 0.31f, 0.15f, white);

        // Laurel wreath.
        for (var i = 0; i < 7; i++)
        {
            // The angles run from 30 to 108 degrees, counted from the bottom. The first twig is at
            // about (0.87, 0.32) and the last at (1.65, 2.08), going back from 0.7 to 0.22, and
            // the mirror adds the other half.
            var (sin, cos) = Math.SinCos((30 + i * 13) * Math.PI / 180);
            var twig = at.Mirrored().At(sin * 1.74, 1.62 - cos * 1.5, 0.7 - i * 0.08).Rotated(0, 0, -60 + i * 13);
            foreach (var side in (int[])[-32, 26])
                twig.Rotated(0, 0, side).Scaled(1, 1, 0.45)
                    .Lathe(4, side < 0 ? green : green.MultiplyRgb(0.85f), (0.01, 0), (0.15, 0.2), (0.14, 0.36), (0, 0.62));
        }
    }

    private static void Crown(MeshBuilder at)
    {
        at.At(0, 0.2, 0).Dome(0.84, 0.75, red);
        at.Lathe(12, gold, (0.86, 0), (0.98, 0.55), (0.88, 0.55), (0.8, 0), (0.86, 0));
        Ring(at.At(0, 0.04, 0), 0.88, 0.1, paleGold, 12);
        var point = at.RepeatedAroundY(6).At(0, 0.5, 0.84).Rotated(0, 14);
        // The spikes stand 0.84 from the middle, where a hexagon's side is about 0.97. A base of
        // 0.96 therefore makes them meet in a closed ring.
        Cutout(point, gold, 0.1, (-0.48, 0), (0.48, 0), (0, 0.68));
        point.At(0, 0.72, 0.04).Lathe(8, paleGold, (0, -0.14), (0.11, -0.09), (0.14, 0), (0.11, 0.09), (0, 0.14));
        // AlongZ turns each gem's flat top outwards and sinks its tip into the band.
        Gem(at.RepeatedAroundY(6).At(0, 0.42, 0.97).AlongZ().Scaled(0.18), ice);
    }

    private static void Swords(MeshBuilder at)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The swords are moved 0.08 to the front and to the back, so one crosses before the
            // other.
            var sword = at.At(0, 0, side * 0.08).Rotated(0, 0, side * 42);
            sword.Scaled(1, 1, 0.45).Lathe(4, silver, (0.21, -0.5), (0.23, 0.9), (0, 1.25));
            sword.At(0, -0.62, 0).Box(0.76, 0.17, 0.22, gold, bevel: 0.05);
            sword.At(0, -1, 0).Prism(8, 0.09, 0.4, wood);
            sword.At(0, -1.16, 0).Prism(8, 0.15, 0.19, gold, bevel: 0.05);
        }
    }

    private static void Lock(MeshBuilder at)
    {
        // The lower half of the ring is hidden in the body, which reaches 1.05, so only the
        // shackle is seen.
        Ring(at.At(0, 1.1, 0).AlongZ().Scaled(1, 1, 1.2), 0.42, 0.13, silver);
        at.Box(1.4, 1.05, 0.5, gold, bevel: 0.12);
        at.At(0, 0.6, 0.2).AlongZ().Cylinder(0.17, 0.07, dark);
        at.At(0, 0.22, 0.2).Box(0.14, 0.35, 0.14, dark);
    }

    private static void Clock(MeshBuilder at)
    {
        at.AlongZ().Prism(20, 0.85, 0.1, white);
        Ring(at.AlongZ(), 0.86, 0.18, gold, 20);
        at.At(0, 0.95, 0).Box(0.5, 0.32, 0.3, red, bevel: 0.06);
        at.At(0, -0.07, 0.12).Box(0.16, 0.6, 0.06, dark);
        // The turn comes after the move to the centre, so the hand, which starts at its own base,
        // pivots on the middle of the clock.
        at.At(0, 0, 0.12).Rotated(0, 0, -115).Box(0.16, 0.45, 0.06, dark);
    }

    private static void Ad(MeshBuilder at)
    {
        at.Box(1.7, 1.1, 0.3, blue, bevel: 0.08);
        Cutout(at.At(0.04, 0.54, 0.14), white, 0.1, (-0.32, 0.38), (0.4, 0), (-0.32, -0.38));
        // The bar tilts around the screen's upper left corner, and its five stripes of 0.34 add up
        // to the screen's width of 1.7.
        var clapper = at.At(-0.85, 1.12, 0).Rotated(0, 0, 13);
        for (var i = 0; i < 5; i++)
            clapper.At(0.17 + i * 0.34, 0, 0).Box(0.34, 0.3, 0.3, i % 2 == 0 ? white : blue.MultiplyRgb(0.6f));
    }
}

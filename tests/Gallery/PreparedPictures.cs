using Newtonsoft.Json;
using SkiaSharp;
using Skirmish.Data;
using Skirmish.Engine.Device;
using Skirmish.Gallery.Screens;
using Skirmish.Templates.Kit.Style;

namespace Skirmish.Gallery;

/// <summary>
/// The files in <c>content/pictures</c>, which save the game from rendering models when a player opens a screen for the first time.
/// </summary>
internal static class PreparedPictures
{
    private const int WebpQuality = 80;

    // Relative to the checksum, and far above the rounding errors between processors. In the largest models, such as hoards of coins,
    // it also hides a change of one vertex or of a few degrees.
    private const double ChecksumTolerance = 1e-7;

    // What a player opens on the first days. The pictures of all other screens would double the size of the folder.
    private static readonly string[] screens =
    [
        "Results/Win", "Menu/Main", "Offers/MenuButtons", "Quests/MenuButtons", "Pass/Menu", "Profile/Overview", "Profile/Avatars",
        "Garage/NewPlayer", "Garage/Collection", "Garage/Card", "Shop/Store", "Shop/Offers", "Shop/Coins",
        "Rewards/TakeChest", "Rewards/Chest", "Rewards/Drop", "Rewards/NewUnit", "Rewards/Result",
        "Quests/Fresh", "Pass/Welcome", "Pass/Free", "Race/Welcome", "Race/Start", "Race/Running", "Supplies/Welcome", "Supplies/Task",
        "Offers/StarterPack", "Offers/NewUnit", "Offers/RentForFree",
        "AutoBattle/Entry", "AutoBattle/SquadFull", "Arena/Main", "Arena/Opponents", "Arena/Win", "Arena/Lose",
    ];

    /// <summary>Renders the pictures anew.</summary>
    public static void Write(string contentFolder)
    {
        var pictures = FindUsed();
        var folder = Path.Combine(contentFolder, "pictures");
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        using var host = new Host(Program.CreateHostOptions(() => new Window("Pictures", 1366, 768)) with { ContentFolder = null });
        foreach (var picture in pictures)
        {
            var file = Path.Combine(contentFolder, picture.File);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var encoded = picture.Render().Image.Encode(SKEncodedImageFormat.Webp, WebpQuality);
            using var output = File.Create(file);
            encoded.SaveTo(output);
        }
        var checksums = JsonConvert.SerializeObject(GetChecksums(pictures), Formatting.Indented);
        File.WriteAllText(GetChecksumFile(contentFolder), checksums + "\n");
    }

    /// <summary>Returns the files that are missing or that nothing uses, and the models that have changed.</summary>
    public static IReadOnlyList<string> FindOutdated(string contentFolder)
    {
        var pictures = FindUsed();
        using var host = new Host(Program.CreateHostOptions(() => new HeadlessDisplay(1366, 768)));
        var needed = pictures.Select(picture => picture.File).ToList();
        var existing = Directory.EnumerateFiles(Path.Combine(contentFolder, "pictures"), "*.webp", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(contentFolder, file).Replace('\\', '/')).ToList();
        var written = JsonConvert.DeserializeObject<Dictionary<string, double>>(File.ReadAllText(GetChecksumFile(contentFolder)))!;
        return
        [
            .. needed.Except(existing).Select(file => $"{file} is missing"),
            .. existing.Except(needed).Select(file => $"{file} is not used"),
            .. GetChecksums(pictures)
                .Where(model => !(Math.Abs(model.Value / written.GetValueOrDefault(model.Key) - 1) < ChecksumTolerance))
                .Select(model => $"the model \"{model.Key}\" has changed"),
        ];
    }

    private static string GetChecksumFile(string contentFolder) => Path.Combine(contentFolder, "pictures", "models.json");

    private static List<ArtworkUse> FindUsed()
    {
        // The same model has other sizes in a tall window.
        var pictures = new[] { (1366, 768), (1080, 1920) }.SelectMany(size => FindUsed(size.Item1, size.Item2));
        return [.. pictures.DistinctBy(picture => picture.File).OrderBy(picture => picture.File, StringComparer.Ordinal)];
    }

    private static List<ArtworkUse> FindUsed(int width, int height)
    {
        using var game = new PreparedGame(() => new HeadlessDisplay(width, height));
        foreach (var name in screens)
        {
            ScreenList.All.Single(entry => entry.Name == name).Show(game);
            game.Host.Run(() => game.Ui.HideAllAndClear(isAllUi: true));
        }
        // Which units opponents and offers have is random.
        _ = game.Host.Assets.Get<SpriteAtlas>("UserIcons").ToList();
        _ = game.Host.Assets.Get<SpriteAtlas>("UnitIconsAtlas").ToList();
        var cards = game.Host.Assets.Get<SpriteAtlas>("TankRenderAtlas");
        foreach (var basicUnit in Enum.GetNames<UnitType>()) _ = cards[$"{basicUnit}Render"];
        return [.. Artwork.Used];
    }

    private static SortedDictionary<string, double> GetChecksums(IEnumerable<ArtworkUse> pictures) => new(
        pictures.Select(picture => picture.Artwork).DistinctBy(artwork => artwork.Name)
            .ToDictionary(artwork => artwork.Name, GetChecksum), StringComparer.Ordinal);

    /// <summary>A weighted sum over the vertices and colours, which tolerates rounding, unlike a hash.</summary>
    private static double GetChecksum(Artwork artwork)
    {
        var sum = artwork.Yaw + 2.0 * artwork.Pitch;
        var weight = 0;
        foreach (var model in artwork.Create().Object.FindAllInChildren<Model>())
        {
            Add(model.Tint.R, model.Tint.G, model.Tint.B);
            foreach (var vertex in model.Mesh?.Vertices ?? [])
            {
                var position = Vector3.Transform(vertex.Position, model.Transform.WorldMatrix);
                Add(position.X, position.Y, position.Z);
                Add(vertex.Color.X, vertex.Color.Y, vertex.Color.Z);
                Add(vertex.Normal.X, vertex.Normal.Y, vertex.Tint);
            }
        }
        return Math.Round(sum, 4);

        void Add(float x, float y, float z)
        {
            weight = weight % 97 + 1;
            sum += weight * (x + 2 * y + 3 * z);
        }
    }
}

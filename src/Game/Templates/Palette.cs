namespace Skirmish.Templates;

/// The colours of the world.
public static class Palette
{
    public static readonly Color
        Grass = Color.Hex("#8CC152"), Earth = Color.Hex("#9C7248"), Dune = Color.Hex("#E9C98A"), Sandstone = Color.Hex("#C08552"),
        Slate = Color.Hex("#7E8CA3"), Sand = Color.Hex("#F0D9A0"), Haze = Color.Hex("#F3E8CC"),
        Water = Color.Hex("#2FA4DB"), Foam = Color.Hex("#BDEBFA"), Snow = Color.Hex("#EEF4FA"),
        Leaf = Color.Hex("#3F9142"), YoungLeaf = Color.Hex("#6FAF3C"), Needle = Color.Hex("#2F7D4B"), Wood = Color.Hex("#8A5A38"),
        Rock = Color.Hex("#A3A9B2"), Blossom = Color.Hex("#F06A9B"),
        Wall = Color.Hex("#ECE7DD"), Concrete = Color.Hex("#8C97A8"), Steel = Color.Hex("#5A6478"), Iron = Color.Hex("#333B4D"),
        Glass = Color.Hex("#7FD3F2"), Lamp = Color.Hex("#FFE27A"), Gold = Color.Hex("#FFC93C"), Warning = Color.Hex("#F5B82E"),
        Danger = Color.Hex("#E5483A"), Ice = Color.Hex("#A9E6FF"), Spark = Color.Hex("#C9A5FF");

    public static readonly Color Neutral = Color.Hex("#C9CDD3");

    /// The player first, then the enemies.
    public static readonly IReadOnlyList<Color> Owners =
        [Color.Hex("#3B8CF5"), Color.Hex("#F0503C"), Color.Hex("#9B5DE5"), Color.Hex("#FF9F1C"), Color.Hex("#12B5A6")];

    /// Roofs and hulls: the owner's colour, a little fresher.
    public static readonly Paint Owner = new(Color.White, Owned: 0.94f);
}

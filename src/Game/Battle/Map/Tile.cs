namespace Skirmish.Battle.Map;

/// One hex of the battlefield.
public sealed class Tile : Component
{
    public Hex HexPosition { get; private set; }

    public void Initialize(Hex hex)
    {
        HexPosition = hex;
        Transform.Position = hex.ToVector(true);
    }
}

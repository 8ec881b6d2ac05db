using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>A bonus in a level file.</summary>
public interface ICollectableBonusData
{
    string Id { get; }
    Hex Hex { get; }

    void Place(MapBehaviour map);
}

public abstract record CollectableBonusSettings(int CanCollectMask);

using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A bridge's model: one piece for a short bridge, otherwise two end pieces and a stretched middle section.</summary>
public sealed class BridgeModel : Component
{
    public SceneObject bridgeShort = null!, bridgeLong = null!, bridgeSection = null!;
    public SceneObject bridgeLongSection1 = null!, bridgeLongSection2 = null!;

    public void SetBridgeLength(Hex first, Hex second)
    {
        var distance = first.Distance(second);
        bridgeShort.SetActive(distance == 2);
        bridgeLong.SetActive(distance != 2);
        if (distance == 2) return;
        bridgeSection.SetActive(distance != 3);
        // The middle section fills the gap between the end pieces.
        bridgeSection.Transform.LocalScale = new Vector3(1, 1, distance - 3);
        PlaceEnd(bridgeLongSection1.Transform, first, second);
        PlaceEnd(bridgeLongSection2.Transform, second, first);
    }

    private static void PlaceEnd(Transform end, Hex hex, Hex towards)
    {
        end.Position = hex.ToVector(true);
        end.Rotation = Rotations.LookAlong(towards.ToVector(false) - hex.ToVector(false));
    }
}

using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// What a bridge is made of: one short piece, or two ends with a section between them if they lie far apart.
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
        // As long as the water between the two ends.
        bridgeSection.Transform.LocalScale = new Vector3(1, 1, distance - 3);
        Place(bridgeLongSection1.Transform, first, second);
        Place(bridgeLongSection2.Transform, second, first);
    }

    private static void Place(Transform end, Hex at, Hex towards)
    {
        end.Position = at.ToVector(true);
        end.Rotation = Rotations.Look(towards.ToVector(false) - at.ToVector(false));
    }
}

/*
 * Tests one bit of a layer mask: 5 contains layers 0 and 2.
 */
namespace Skirmish.Data.Utils;

public static class LayerMaskExtensions
{
    public static bool ContainsLayer(this int layerMask, int layer) => (layerMask & (1 << layer)) != 0;
}

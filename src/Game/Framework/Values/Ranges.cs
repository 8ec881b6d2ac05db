/*
 * Pairs of bounds; nothing here enforces that Min is below Max.
 */
namespace Skirmish.Framework.Values;

public record struct RangedFloat(float Min, float Max);

public record struct RangedInt(int Min, int Max);

public readonly record struct Range<T>(T Min, T Max);

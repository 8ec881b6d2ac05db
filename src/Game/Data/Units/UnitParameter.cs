/*
 * Gives a stat its arithmetic, in which each operator returns a new value and a lock can hold the
 * old one.
 */
using System.Globalization;

namespace Skirmish.Data.Units;

/// <summary>One unit stat. A locked stat does not grow with the unit's level.</summary>
public record struct UnitParameter(bool IsLock, float Value)
{
    public static UnitParameter operator *(UnitParameter stat, int factor) =>
        stat.IsLock ? stat : stat with { Value = factor * stat.Value };

    /// <summary>
    /// Only the right lock counts: locked 10 times unlocked 2 is unlocked 20, while 10 times locked
    /// 2 is locked 10.
    /// </summary>
    public static UnitParameter operator *(UnitParameter left, UnitParameter right) => left.Multiply(right, right.IsLock);

    /// <summary>
    /// With a lock on either side, the result is the left value, locked, so the operands cannot be
    /// swapped.
    /// </summary>
    public static UnitParameter operator +(UnitParameter left, UnitParameter right) =>
        left.IsLock || right.IsLock ? new(true, left.Value) : new(false, left.Value + right.Value);

    public static UnitParameter operator +(UnitParameter stat, float addend) =>
        stat.IsLock ? stat : stat with { Value = stat.Value + addend };

    public readonly UnitParameter Multiply(UnitParameter other, bool isLock) => new(isLock, isLock ? Value : Value * other.Value);

    public override readonly string ToString() => Value.ToString(CultureInfo.CurrentCulture);
}

using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// A figure of <see cref="DaysCommand"/>, with limits a little outside its target in <c>docs/balance.md</c>, because seeds differ.
/// </summary>
internal readonly record struct TargetFigure(string Name, double Value, double Min, double Max)
{
    public bool IsMissed => Value < Min || Value > Max;

    public override string ToString() => Invariant($"{Name}: {Value:0.##}, expected {Min:0.##} to {Max:0.##}");
}

namespace Skirmish.Battle.Map.Hexes;

/// How hexes lie on a plane: the way there (f) and back (b), and where their first corner points, in sixths of a turn.
public readonly record struct Orientation(
    double f0, double f1, double f2, double f3, double b0, double b1, double b2, double b3, double startAngle);

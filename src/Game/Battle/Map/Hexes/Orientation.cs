namespace Skirmish.Battle.Map.Hexes;

/// <summary>The hex-to-plane matrix (f), its inverse (b), and the angle of the first corner in multiples of 60 degrees.</summary>
public readonly record struct Orientation(
    double f0, double f1, double f2, double f3, double b0, double b1, double b2, double b3, double startAngle);

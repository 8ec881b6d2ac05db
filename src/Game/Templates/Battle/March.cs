namespace Skirmish.Templates.Battle;

/// Follows a route and looks where it goes, at its place in the squad. At the end it begins anew.
public sealed class March(Route route, float speed, float behind = 0, float beside = 0) : Component
{
    private float distance = -behind;

    protected override void Frame()
    {
        distance += speed * GameTime.Delta;
        if (distance > route.Length) distance -= route.Length;

        var direction = route.DirectionAt(distance);
        var right = Vector3.Normalize(Vector3.Cross(direction, Vector3.UnitY));
        Transform.Position = route.At(distance) + right * beside;
        Transform.Rotation = Rotations.Look(direction);
        // They come out of one building and vanish in the other.
        if (!route.IsRound) Transform.LocalScale = new Vector3(Math.Clamp(Math.Min(distance, route.Length - distance) * 2, 0, 1));
    }
}

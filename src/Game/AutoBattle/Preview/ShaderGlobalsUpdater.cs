namespace Skirmish.AutoBattle.Preview;

/// <summary>Curves the world around a moving point while it is enabled.</summary>
public sealed class ShaderGlobalsUpdater : Component
{
    private const float MinMoveSquared = 1e-10f, MinTurn = 0.01f;

    /// <summary>Without a bend point, nothing changes.</summary>
    public SceneObject? bendPointTransform;

    /// <summary>In degrees per world unit.</summary>
    public float bendAngle = 0.5f;

    private Vector3 lastPosition;
    private float lastBendAngle;

    protected override void OnEnabled() => UpdateShaderProperties();

    // After the tweens, which move the point.
    protected override void OnLateUpdate()
    {
        if (bendPointTransform is not { } point) return;
        if (Vector3.DistanceSquared(point.Transform.Position, lastPosition) >= MinMoveSquared
            || Math.Abs(bendAngle - lastBendAngle) > MinTurn) UpdateShaderProperties();
    }

    protected override void OnDisabled() => Host.Current.World.Bend = default;

    private void UpdateShaderProperties()
    {
        if (bendPointTransform is not { } point) return;
        (lastPosition, lastBendAngle) = (point.Transform.Position, bendAngle);
        Host.Current.World.Bend = new WorldBend(lastPosition, bendAngle);
    }
}

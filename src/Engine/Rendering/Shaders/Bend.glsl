uniform vec4 _GlobalBendPoint;
uniform float _GlobalBendAngle; // In degrees per world unit; 0 leaves the world flat.

// Curves a world position as WorldBend.Apply does.
vec3 bendWorld(vec3 position)
{
    if (_GlobalBendAngle == 0.0) return position;
    float curvature = radians(_GlobalBendAngle);
    float angle = clamp((_GlobalBendPoint.z - position.z) * curvature, -1.8, 1.8);
    float height = 1.0 / curvature + position.y - _GlobalBendPoint.y;
    return vec3(position.x, _GlobalBendPoint.y + height * cos(angle) - 1.0 / curvature, _GlobalBendPoint.z - height * sin(angle));
}

out vec3 place;
out vec3 local;
flat out vec3 face;
flat out vec3 upright;
flat out vec4 changes;

const float turn = 6.2831853;

// Around the line of greys.
vec3 turnHue(vec3 color, float by)
{
    vec3 grey = vec3(0.57735);
    return color * cos(by * turn) + cross(grey, color) * sin(by * turn) + grey * dot(grey, color) * (1.0 - cos(by * turn));
}

void main()
{
    vec3 color = pow(mix(paint.rgb, tint.rgb, paint.a * tint.a), vec3(2.2));
    if (shift.y > 0.0) color = max(turnHue(color, shift.y), 0.0);
    float light = dot(color, vec3(0.2126, 0.7152, 0.0722));
    color = mix(vec3(light), color, shift.z * 2.0 * (1.0 - shift.x));

    face = max(color, 0.0) * shift.w * 2.0;
    upright = turned(normal);
    changes = effects;
    local = corner;
    place = inWorld(corner);
    gl_Position = nearer == vec3(0.0) || outline.a > 0.0 ? inPicture(place) : nowhere;
}

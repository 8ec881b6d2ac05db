out vec3 worldPosition;
out vec3 localPosition;
flat out vec3 albedo;
flat out vec3 worldNormal;
flat out vec4 effectAmounts;

const float tau = 6.2831853;

// Rotates the colour around the grey axis of the RGB cube.
vec3 rotateHue(vec3 color, float turns)
{
    vec3 grey = vec3(0.57735);
    return color * cos(turns * tau) + cross(grey, color) * sin(turns * tau) + grey * dot(grey, color) * (1.0 - cos(turns * tau));
}

void main()
{
    vec3 color = pow(mix(vertexColor.rgb, tint.rgb, vertexColor.a * tint.a), vec3(2.2));
    if (colorAdjust.y > 0.0) color = max(rotateHue(color, colorAdjust.y), 0.0);
    float luminance = dot(color, vec3(0.2126, 0.7152, 0.0722));
    color = mix(vec3(luminance), color, colorAdjust.z * 2.0 * (1.0 - colorAdjust.x));

    albedo = max(color, 0.0) * colorAdjust.w * 2.0;
    worldNormal = transformNormal(normal);
    effectAmounts = effects;
    localPosition = vertexPosition;
    worldPosition = toWorldSpace(vertexPosition);
    gl_Position = depthOffset == vec3(0.0) || outline.a > 0.0 ? toClipSpace(worldPosition) : culledVertex;
}

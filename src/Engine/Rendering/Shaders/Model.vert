out vec3 worldPosition;
out vec3 localPosition;
flat out vec3 albedo;
flat out vec3 worldNormal;
flat out vec4 effectAmounts;

void main()
{
    vec3 color = pow(mix(vertexColor.rgb, tint.rgb, vertexColor.a * tint.a), vec3(2.2));
    float luminance = dot(color, vec3(0.2126, 0.7152, 0.0722));
    albedo = mix(color, vec3(luminance), colorAdjust.x) * colorAdjust.y * 2.0;
    worldNormal = transformNormal(normal);
    effectAmounts = effects;
    localPosition = vertexPosition;
    worldPosition = toWorldSpace(vertexPosition);
    gl_Position = depthOffset == vec3(0.0) || outline.a > 0.0 ? toClipSpace(worldPosition) : culledVertex;
}

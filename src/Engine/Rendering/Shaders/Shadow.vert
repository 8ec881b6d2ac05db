void main()
{
    // A model that is more than half dissolved casts no shadow.
    gl_Position = effects.x < 0.5 ? culledVertex : viewProjection * vec4(toWorldSpace(vertexPosition), 1.0);
}

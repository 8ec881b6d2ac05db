void main()
{
    // What is half gone throws no shadow any more.
    gl_Position = effects.x < 0.5 ? vec4(0.0, 0.0, 2.0, 1.0) : toClip * vec4(inWorld(corner), 1.0);
}

void main()
{
    // What is half gone throws no shadow any more.
    gl_Position = effects.x < 0.5 ? nowhere : toClip * vec4(inWorld(corner), 1.0);
}
